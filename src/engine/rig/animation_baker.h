// Bakes the keyframes of an animation file into rows of values (see armature_data.h). Used only by
// armature_data.cpp.
#pragma once

#include "engine/data/document.h"
#include "engine/rig/armature_data.h"
#include "engine/rig/armature_file.h"

namespace engine {

class AnimationBaker {
 public:
  // `data` must already have its bones, slots and displays.
  AnimationBaker(const ArmatureFile::Animation& file, const ArmatureData& data, Value from, Findings& findings);
  ArmatureData::Animation animation();

 private:
  // A piecewise linear curve. Where the value jumps, the time appears twice.
  struct Line {
    ArmatureData::Animation::Channel channel;
    std::vector<float> times, values;
    float at(float time, bool afterJump) const;
  };
  // `rest` is the key value that leaves the rest pose unchanged. `unit` converts from the file's units.
  void addLine(const ArmatureFile::Keys& keys, std::size_t part, int bone, float rest, float unit);
  void addBone(int bone, const ArmatureFile::BoneKeys& keys);
  void addSlot(int slot, const ArmatureFile::SlotKeys& keys);
  void makeRows();

  const ArmatureData& data_;
  Value from_;
  Findings& findings_;
  ArmatureData::Animation baked_;
  std::vector<Line> lines_;
};

}  // namespace engine
