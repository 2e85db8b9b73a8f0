// A puppet with the way in which the game plays it: nodes, each of one animation or of several that are mixed, on
// layers that can be kept to a part of the bones. Shared by all that wear it, and never changed.
//
// A new puppet needs nothing of this written: each of its animations is a node of that name, and "move" mixes
// "idle" with "walk". A puppet that needs more has a file SO/RigSO/NAME.json in the bundle "builtin", with the
// fields below; `layers` then takes the place of all that.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/fields.h"
#include "engine/rig/armature_data.h"

namespace game {

struct RigSingleNode {
  static const engine::Fields& fields();
  std::string name;
  std::string anim_name;
  bool isLoop = false;
  int animation = -1;  // of the puppet; as are all numbers below that are no fields
};

// Shows its first animation at the first target; on the way from one target to the next, the next animation comes
// in over those before it.
struct RigBlendNode {
  static const engine::Fields& fields();
  struct Member {
    static const engine::Fields& fields();
    std::string anim_name;
    float target = 0;
    int animation = -1;
  };
  std::string name;
  std::vector<Member> members;
  bool isLoop = true;
};

struct RigTransition {
  static const engine::Fields& fields();
  std::string cur_anim, next_anim;  // nodes
  float time = 0;
};

struct RigLayerAndNodes {
  static const engine::Fields& fields();
  std::vector<std::string> masks;
  std::vector<RigSingleNode> single_nodes;
  std::vector<RigBlendNode> blend_nodes;
  std::vector<RigTransition> transition_map;
  engine::BoneSet bones = engine::allBones;
};

// Another look for a piece, as when a weak point has broken.
struct RigReplaceSlotDisplay {
  static const engine::Fields& fields();
  std::string name;
  std::string sourceSlot, replaceDisplayName;
  int slot = -1, display = -1;
};

struct Rig {
  static const engine::Fields& fields();
  std::shared_ptr<const engine::ArmatureData> armature;  // always there
  std::vector<RigLayerAndNodes> layers;
  std::vector<RigReplaceSlotDisplay> replacements;

  bool hasNode(std::string_view name) const;

  // "acorn" is Assets/GameRes/Rigs/acorn.json in the bundle "common". A missing one is a white card, with a
  // warning.
  static std::shared_ptr<const Rig> load(engine::Assets& assets, const std::string& name);
  // `from`: the file, or nothing.
  static std::shared_ptr<const Rig> build(std::shared_ptr<const engine::ArmatureData> armature, engine::Value from,
                                          engine::Findings& findings);
};

// For the content check: what is wrong with each puppet and its file.
std::vector<engine::Findings> checkRigs(engine::Assets& assets);

}  // namespace game
