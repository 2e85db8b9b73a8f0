#include "presentation/rigs/rig.h"

#include <fmt/format.h>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "framework/game_config.h"

namespace game {
namespace {

using engine::Fields;

constexpr std::string_view bundle = "common";

std::string folder() { return fmt::format("{}Rigs/", FrameworkConfig::GameResPath); }

std::string ownFile(const std::string& name) { return fmt::format("SO/RigSO/{}.json", name); }

// Most rigs have no RigSO file.
engine::Value readOwnFile(engine::Assets& assets, const std::string& name) {
  const auto file = assets.load<engine::Document>(engine::Assets::builtin, ownFile(name));
  return file ? file->root() : engine::Value();
}

std::shared_ptr<const engine::ArmatureData> placeholderArmature() {
  auto card = std::make_shared<engine::ArmatureData>();
  card->bones = {{.name = "root"}};
  card->displays = {{.name = "card", .rect = {-0.4f, 0, 0.8f, 1.4f}, .uv = {0, 0, 1, 1}}};
  card->slots = {{.name = "card", .bone = 0, .display = 0}};
  card->width = 0.8f;
  return card;
}

RigLayerAndNodes defaultLayer(const engine::ArmatureData& armature) {
  RigLayerAndNodes layer;
  for (const auto& animation : armature.animations)
    layer.single_nodes.push_back(
        {.name = animation.name, .anim_name = animation.name, .isLoop = animation.isLoop});
  RigBlendNode move{.name = "move", .members = {}};
  for (const char* name : {"idle", "walk"})
    if (armature.animation(name) >= 0)
      move.members.push_back({.anim_name = name, .target = static_cast<float>(move.members.size())});
  if (!move.members.empty()) layer.blend_nodes.push_back(std::move(move));
  return layer;
}

// Resolves the names in a Rig to indices into its ArmatureData.
class Resolver {
 public:
  Resolver(const engine::ArmatureData& armature, engine::Findings& findings)
      : armature_(armature), findings_(findings) {}

  void resolve(RigLayerAndNodes& layer) {
    if (!layer.masks.empty()) layer.bones = 0;
    for (const std::string& mask : layer.masks)
      layer.bones |= armature_.withChildren(number("bone", mask, armature_.bone(mask)));
    for (RigSingleNode& node : layer.single_nodes) node.animation = animation(node.anim_name);
    for (RigBlendNode& node : layer.blend_nodes) resolve(node);
    std::erase_if(layer.blend_nodes, [](const RigBlendNode& node) { return node.members.empty(); });
  }

  void resolve(RigReplaceSlotDisplay& replacement) {
    replacement.slot = number("slot", replacement.sourceSlot, armature_.slot(replacement.sourceSlot));
    const std::string& display = replacement.replaceDisplayName;
    replacement.display = number("display", display, armature_.display(display));
  }

 private:
  void resolve(RigBlendNode& node) {
    for (RigBlendNode::Member& member : node.members) member.animation = animation(member.anim_name);
    std::erase_if(node.members, [](const RigBlendNode::Member& member) { return member.animation < 0; });
    const auto notAfter = [](const RigBlendNode::Member& a, const RigBlendNode::Member& b) {
      return a.target >= b.target;
    };
    if (node.members.empty()) findings_.add({}, node.name, "has nothing to blend");
    if (std::ranges::adjacent_find(node.members, notAfter) == node.members.end()) return;
    findings_.add({}, node.name, "each target must be above the one before it");
    for (std::size_t i = 0; i < node.members.size(); ++i) node.members[i].target = static_cast<float>(i);
  }

  int animation(const std::string& name) { return number("animation", name, armature_.animation(name)); }
  int number(std::string_view kind, const std::string& name, int found) {
    if (found < 0) findings_.add({}, kind, fmt::format("the armature has no \"{}\"", name));
    return found;
  }

  const engine::ArmatureData& armature_;
  engine::Findings& findings_;
};

}  // namespace

std::shared_ptr<const Rig> Rig::build(std::shared_ptr<const engine::ArmatureData> armature, engine::Value from,
                                      engine::Findings& findings) {
  auto rig = std::make_shared<Rig>();
  rig->layers = {defaultLayer(*armature)};
  if (from) fields().read(rig.get(), from, findings);
  Resolver resolver(*armature, findings);
  for (RigLayerAndNodes& layer : rig->layers) resolver.resolve(layer);
  for (RigReplaceSlotDisplay& replacement : rig->replacements) resolver.resolve(replacement);
  rig->armature = std::move(armature);
  return rig;
}

std::string Rig::path(std::string_view name) { return fmt::format("{}{}.json", folder(), name); }

std::shared_ptr<const Rig> Rig::load(engine::Assets& assets, const std::string& name) {
  auto armature = assets.load<engine::ArmatureData>(bundle, path(name));
  if (!armature) {
    engine::logWarning("There is no rig \"{}\"", name);
    armature = placeholderArmature();
  }
  engine::Findings findings(ownFile(name));
  auto rig = build(std::move(armature), readOwnFile(assets, name), findings);
  findings.logAll();
  return rig;
}

bool Rig::hasNode(std::string_view name) const {
  return std::ranges::any_of(layers, [&](const RigLayerAndNodes& layer) {
    return std::ranges::count(layer.single_nodes, name, &RigSingleNode::name) > 0 ||
           std::ranges::count(layer.blend_nodes, name, &RigBlendNode::name) > 0;
  });
}

std::vector<engine::Findings> checkRigs(engine::Assets& assets) {
  std::vector<engine::Findings> all;
  for (const std::string& path : assets.list(bundle, folder())) {
    if (!path.ends_with(".json")) continue;
    const auto file = assets.load<engine::Document>(bundle, path);
    if (!file) continue;
    engine::Findings& findings = all.emplace_back(path);
    auto armature = engine::ArmatureData::build(*file, assets, bundle, findings);
    const std::string name = std::filesystem::path(path).stem();
    Rig::build(std::move(armature), readOwnFile(assets, name), findings);
  }
  return all;
}

const Fields& RigSingleNode::fields() {
  using R = RigSingleNode;
  static const Fields list =
      Fields::of<R>({{"name", &R::name, "the name the game plays it by", {.required = true}},
                     {"anim_name", &R::anim_name, "the armature's animation"},
                     {"isLoop", &R::isLoop, "whether it loops"}});
  return list;
}

const Fields& RigBlendNode::Member::fields() {
  static const Fields list =
      Fields::of<Member>({{"anim_name", &Member::anim_name, "the armature's animation"},
                          {"target", &Member::target, "the blend value at which it has full weight"}});
  return list;
}

const Fields& RigBlendNode::fields() {
  using R = RigBlendNode;
  static const Fields list =
      Fields::of<R>({{"name", &R::name, "the name the game plays it by", {.required = true}},
                     {"members", &R::members, "sorted by target, lowest first"},
                     {"isLoop", &R::isLoop, "whether it loops"}});
  return list;
}

const Fields& RigTransition::fields() {
  using R = RigTransition;
  static const Fields list =
      Fields::of<R>({{"cur_anim", &R::cur_anim, "the current node"},
                     {"next_anim", &R::next_anim, "the blend node that fades in"},
                     {"time", &R::time, "the duration of the fade, in seconds", {.min = 0}}});
  return list;
}

const Fields& RigLayerAndNodes::fields() {
  using R = RigLayerAndNodes;
  static const Fields list = Fields::of<R>({
      {"masks", &R::masks, "animates only these bones and their descendants; empty: all"},
      {"single_nodes", &R::single_nodes, "nodes that play one animation"},
      {"blend_nodes", &R::blend_nodes, "nodes that blend several animations"},
      {"transition_map", &R::transition_map, "fade-in times of blend nodes; the default is 0.01 s"},
  });
  return list;
}

const Fields& RigReplaceSlotDisplay::fields() {
  using R = RigReplaceSlotDisplay;
  static const Fields list =
      Fields::of<R>({{"name", &R::name, "the name the game requests it by", {.required = true}},
                     {"sourceSlot", &R::sourceSlot, "the slot that changes"},
                     {"replaceDisplayName", &R::replaceDisplayName, "the slot's new display"}});
  return list;
}

const Fields& Rig::fields() {
  static const Fields list =
      Fields::of<Rig>({{"layers", &Rig::layers, "animation layers, lowest first; they replace the default layer"},
                       {"replacements", &Rig::replacements, "alternative displays for slots"}});
  return list;
}

}  // namespace game
