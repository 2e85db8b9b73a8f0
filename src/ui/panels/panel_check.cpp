#include "ui/panels/panel_check.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/template.h"
#include "ui/panels/base_ui.h"

namespace game {
namespace {

bool playsClip(const UIEvent& event) {
  return event.action == UIActionEnum::PlayAnimation1String ||
         event.action == UIActionEnum::PlayAnimationWithSceneObject;
}

// Returns the ClipPlayer that the action plays its clip on, or null.
const engine::ClipPlayer* clipPlayerOf(const UIEvent& event, const engine::Template& panel) {
  if (!playsClip(event)) return nullptr;
  const bool namesPanel = event.action == UIActionEnum::PlayAnimation1String;
  return panel.get<engine::ClipPlayer>(namesPanel ? event.args.BaseUIArgs1.object() : event.args.SceneObjectArgs1);
}

const engine::Clip* clipOf(const UIEvent& event, const engine::Template& panel) {
  const engine::ClipPlayer* player = clipPlayerOf(event, panel);
  return player ? player->clips.find(event.args.StringArgs1) : nullptr;
}

bool hidesPanel(const UIEvent& event, const engine::Template& panel) {
  const engine::Clip* clip = clipOf(event, panel);
  return clip && clipPlayerOf(event, panel) == panel.get<engine::ClipPlayer>() &&
         std::ranges::any_of(clip->events, [](const auto& one) { return one.call == "DisableSceneObject"; });
}

}  // namespace

std::string faultOfPanel(const engine::Template& panel) {
  const auto* root = panel.get<BaseUI>();
  if (!root) return {};
  for (const auto* actions : {&root->UIEnterEventlist, &root->UIExitEventlist})
    for (const UIEvent& event : *actions)
      if (playsClip(event) && !clipOf(event, panel))
        return fmt::format("an action plays the clip \"{}\", but names no object that has it",
                           event.args.StringArgs1);

  // A panel with exit actions stays visible, and may keep game time stopped, until its exit clip hides it.
  const auto hides = [&](const UIEvent& event) { return hidesPanel(event, panel); };
  if (root->UIExitEventlist.empty() || std::ranges::any_of(root->UIExitEventlist, hides)) return {};
  return "it has exit actions, but no clip that they play ends in DisableSceneObject: it would never close";
}

}  // namespace game
