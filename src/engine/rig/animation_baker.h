// Makes the rows of an animation from the keys of its file (see armature_data.h). For armature_data.cpp only.
#pragma once

#include "engine/data/field_type.h"
#include "engine/rig/armature_data.h"
#include "engine/rig/armature_file.h"

namespace engine {

class AnimationBaker {
 public:
  // `data` has its bones, slots and displays already.
  AnimationBaker(const ArmatureFile::Animation& file, const ArmatureData& data, Value from, Findings& findings);
  ArmatureData::Animation animation();

 private:
  // Straight from point to point. Where a value jumps, its moment stands twice.
  struct Line {
    ArmatureData::Animation::Channel channel;
    std::vector<float> moments, values;
    float at(float moment, bool afterJump) const;
  };
  // `rest`: the value of a key that changes nothing. `unit`: what 1 in the file is worth.
  void addLine(const ArmatureFile::Keys& keys, std::size_t part, int bone, float rest, float unit);
  void addBone(int bone, const ArmatureFile::BoneKeys& keys);
  void addSlot(int slot, const ArmatureFile::SlotKeys& keys);
  void makeRows();

  const ArmatureData& data_;
  Value from_;
  Findings& findings_;
  ArmatureData::Animation made_;
  std::vector<Line> lines_;
};

}  // namespace engine
