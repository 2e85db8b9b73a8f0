// An armature together with the animation nodes that the game plays on it. A node is a single animation or a blend
// of several. Nodes are on layers, which can be masked to some of the bones. A Rig is shared and immutable.
//
// By default each animation is a node of the same name, and "move" blends "idle" with "walk". A rig that needs
// more has a file SO/RigSO/NAME.json in the bundle "builtin" with the fields below; its `layers` then replace the
// default nodes.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/field_type.h"
#include "engine/rig/armature_data.h"

namespace engine {
class Assets;
}

namespace game {

struct RigSingleNode {
  static const engine::Fields& fields();
  std::string name;
  std::string anim_name;
  bool isLoop = false;
  int animation = -1;  // an index into the ArmatureData, as are the other resolved indices below
};

// A 1D blend. At the first target only the first animation shows. As the value moves from one target to the next,
// the next animation fades in over the earlier ones.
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
  std::string cur_anim, next_anim;  // node names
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

// An alternative display for a slot, such as for a broken weak point.
struct RigReplaceSlotDisplay {
  static const engine::Fields& fields();
  std::string name;
  std::string sourceSlot, replaceDisplayName;
  int slot = -1, display = -1;
};

struct Rig {
  static const engine::Fields& fields();
  std::shared_ptr<const engine::ArmatureData> armature;  // never null
  std::vector<RigLayerAndNodes> layers;
  std::vector<RigReplaceSlotDisplay> replacements;

  bool hasNode(std::string_view name) const;

  static std::string path(std::string_view name);  // in the bundle "common"
  // If the rig is missing, this logs a warning and returns a white rectangle as a placeholder.
  static std::shared_ptr<const Rig> load(engine::Assets& assets, const std::string& name);
  // `from` is the root of the RigSO file, or an empty Value if there is none.
  static std::shared_ptr<const Rig> build(std::shared_ptr<const engine::ArmatureData> armature, engine::Value from,
                                          engine::Findings& findings);
};

// Returns the content check's findings for each armature and its RigSO file.
std::vector<engine::Findings> checkRigs(engine::Assets& assets);

}  // namespace game
