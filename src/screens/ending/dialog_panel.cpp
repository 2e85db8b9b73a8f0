/*
 * Plays a list of dialogue lines, one at a time. UpdateData() copies the lines and starts the
 * first; after that ContinueDialog() drives the panel, until finish() runs the closing action and
 * closes it. The text itself is typed by SceneUIManager, which is asked for the state of the
 * typing through the label.
 */
#include "screens/ending/dialog_panel.h"

#include <string>
#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/weapon_tables.h"
#include "screens/growth/weapon_hero.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {

void DialogPanel::show(Lines lines, std::function<void()> overAction) {
  UIManager& ui = UIManager::Instance();
  auto* panel = ui.GetUI<DialogPanel>(PanelType::Dialog);
  // Without a panel or lines, nothing opens and overAction is dropped without being run.
  if (!panel || lines.empty()) return;
  ui.PushUI(PanelType::Dialog);
  panel->UpdateData(lines, std::move(overAction));
}

void DialogPanel::UpdateData(Lines lines, std::function<void()> overAction) {
  // An action left from an earlier dialogue is replaced here and doesn't run.
  OverAction_ = std::move(overAction);
  StrTest_.clear();
  for (const ResDialogue* line : lines) StrTest_.push_back(*line);
  index_ = 0;
  // Called directly with no lines, it runs the action and closes the panel at once.
  StrTest_.empty() ? finish() : showLine();
}

void DialogPanel::ContinueDialog() {
  TypeStringUpdateInput* typeDialog =
      DialogText ? SceneUIManager::Instance().GetDialog(*DialogText.get()) : nullptr;
  // A line still being typed is completed and the index stays; the next tap moves on. Without a
  // label there is nothing to complete, so a tap goes straight on.
  if (typeDialog && !typeDialog->Over) return typeDialog->finish();
  // With two lines, the index goes from 0 to 1 and shows the second; the next step makes it 2, the
  // size, and finishes.
  ++index_ < StrTest_.size() ? showLine() : finish();
}

void DialogPanel::showLine() {
  if (DialogText)
    SceneUIManager::Instance().UpdateTypeString(
        {.target = DialogText, .sourceStr = StrTest_[index_].dialogText, .costTime = Costime});
  RefreshUI();
}

// What the tables don't have for this speaker stays as it was.
void DialogPanel::RefreshUI() const {
  const ResourcesManager& tables = ResourcesManager::Instance();
  const int speaker = StrTest_[index_].actorID;
  if (const ResActor* actor = tables.GetResActor(speaker); actor && TextName) TextName->setText(actor->name);
  const ResWeapon* weapon = tables.GetResWeaponByActorID(speaker);
  const std::string head = weapon ? heroHeadOf(weapon->id) : std::string();
  if (HeadIcon && !head.empty()) HeadIcon->setSprite(head);
}

void DialogPanel::finish() {
  // The action is taken out of the member before it runs, so a nested finish() can't run it again.
  if (const std::function<void()> over = std::exchange(OverAction_, {})) over();
  UIManager::Instance().CloseUI(PanelType::Dialog);
}

const engine::Fields& DialogPanel::fields() {
  static const engine::Fields list = engine::Fields::of<DialogPanel>({
      {"DialogText", &DialogPanel::DialogText, "the label of the line"},
      {"TextName", &DialogPanel::TextName, "the label of the speaker's name"},
      {"HeadIcon", &DialogPanel::HeadIcon, "the image of the speaker's portrait"},
      {"Costime", &DialogPanel::Costime, "the seconds in which a character is typed", {.min = 0}},
  });
  return list;
}

std::span<const engine::Operation> DialogPanel::operations() {
  static constexpr engine::Operation list[] = {{"ContinueDialog", engine::call<&DialogPanel::ContinueDialog>}};
  return list;
}

}  // namespace game
