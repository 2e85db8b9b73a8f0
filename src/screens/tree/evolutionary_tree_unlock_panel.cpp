/*
 * Unlocks the chosen weapon as soon as the panel opens, then plays a ceremony for what is already
 * done. StartFlyItems starts a clock by which frame() drains the price and sends out icons, and
 * when the time is over it plays the first clip. The later steps, which change the hero, show the
 * skills and let a tap through, are offered by name in operations(). ClickBg ends it all: it
 * clears the state, posts UNLOCKACTOR and closes the panel.
 */
#include "screens/tree/evolutionary_tree_unlock_panel.h"

#include <utility>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/clips/clip_player.h"
#include "engine/core/number_text.h"
#include "engine/core/progress.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/util/math_utils.h"
#include "presentation/audio_manager.h"
#include "presentation/rigs/ui_rig_render.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/price_list.h"
#include "screens/growth/weapon_hero.h"
#include "screens/growth/weapon_skills.h"
#include "screens/tree/evolutionary_tree_unlock_item.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/ui_fx.h"

namespace game {
namespace {

void destroyAll(std::vector<engine::ObjectRef>& objects) {
  // The list is emptied before the first object is destroyed. A reference whose object is already
  // gone is skipped.
  for (const engine::ObjectRef& object : std::exchange(objects, {}))
    if (object) object->destroy();
}

void playFromStart(const engine::Ref<UIFX>& effect) {
  // hidden() switches the effects off, so the object has to be active again before it can play.
  effect->object().setActive(true);
  effect->Play();
}

}  // namespace

void EvolutionaryTreeUnlockPanel::created() {
  object().get<BaseUI>()->OnEnterEvent.addForever([this] { OnEnter(); });
  // Each icon posts this event when it ends its flight, and is answered with an effect and a
  // sound.
  itemArrived_ = EventSystem::Instance().AddListener(EventType::ShowUnlockActorVfx,
                                                     [this](EventArguments) { CreateNewVfx(); });
}

void EvolutionaryTreeUnlockPanel::hidden() {
  for (const auto& effect : {AllScreenVfx, ActorThunderVfx}) {
    if (!effect) continue;
    effect->Stop();
    effect->object().setActive(false);
  }
}

// --- opening

void EvolutionaryTreeUnlockPanel::OnEnter() {
  constexpr int cannotUnlockText = 35;
  // Reset sets weaponID_ to -1, so the choice must be read after it.
  Reset();
  Player& player = ownProfile();
  weaponID_ = player.CurUnlockWeaponID;
  // The tree checked this before it opened the panel, but the unlock itself decides. If it fails,
  // the pending choice is cleared and a tip takes the place of the ceremony.
  if (!unlock()) {
    player.CurUnlockWeaponID = -1;
    UIManager& ui = UIManager::Instance();
    ui.ForceCloseUI(PanelType::EvolutionaryTreeUnlock);
    return ui.effects.ShowUITip(UITexts::Instance().GetUIText(cannotUnlockText));
  }
  // Show draws the icon and the amount that this finds, so the order matters.
  GetUnlockItemInfo();
  Show(*ResourcesManager::Instance().GetResWeaponUnlock(weaponID_));
}

bool EvolutionaryTreeUnlockPanel::unlock() const {
  Player& player = ownProfile();
  const Player::Transaction transaction(player);
  // Both changes belong to one transaction. If the unlock fails, the default weapon is left alone.
  return player.Weapon.UnlockWeapon(weaponID_) && player.Weapon.ChangeDefaultWeapon(weaponID_);
}

void EvolutionaryTreeUnlockPanel::Reset() {
  destroyAll(flyItems_);
  destroyAll(vfxList_);
  isShowUnlocked_ = isItemStartFly_ = isShowClickText_ = isItemEndFly_ = false;
  weaponID_ = -1;
  unlockItemIcon_ = {};
  unlockItemNum_ = 0;
  tick_ = nextItemTick_ = 0;
}

void EvolutionaryTreeUnlockPanel::GetUnlockItemInfo() {
  const Price cost = ownProfile().Weapon.GetUnlockCost(weaponID_);
  // The panel has room for one currency, and the last one with a positive cost is kept: costs of
  // 0, 50 and 20 show the 20. If nothing is charged, the icon name stays empty and the amount 0.
  for (std::size_t kind = 0; kind < cost.size(); ++kind) {
    if (cost[kind] <= 0) continue;
    unlockItemIcon_ = spriteOfCurrency(kind);
    unlockItemNum_ = cost[kind];
  }
}

void EvolutionaryTreeUnlockPanel::Show(const ResWeaponUnlock& row) {
  TextTitleName->setText(heroNameOf(weaponID_));
  ImageTitleHead->setSprite(heroHeadOf(weaponID_));
  ItemRoot->setActive(true);
  ItemRoot->get<engine::Element>()->setScale({1, 1});
  UnlockTitle->setActive(false);
  if (!unlockItemIcon_.empty()) ImageItemRootIcon->setSprite(unlockItemIcon_);
  showUsed(1);
  TextClickTip->object().setActive(false);
  VfxsParent->setActive(false);
  skills->show(weaponID_);
  skills->SkillIconList->setActive(false);
  // The hero of the previous weapon stands here at first; ChangeToUnlockActor puts the new one in
  // its place.
  showHero(*CharacterRender.get(), row.preWeapon);
}

// --- the price

void EvolutionaryTreeUnlockPanel::StartFlyItems() {
  VfxsParent->setActive(true);
  if (UnlockTitleAni->clips.size() > 0) UnlockTitleAni->play(UnlockTitleAni->clips[0].name);
  // Until this is set, frame() returns at once and the clock stands at zero, so the ceremony can
  // wait for its opening to finish.
  isItemStartFly_ = true;
  // The first icon leaves at once, and this call also sets the time of the next.
  CreateNewFlyItem();
}

void EvolutionaryTreeUnlockPanel::frame() {
  if (!isItemStartFly_) return;
  tick_ += scene().frameTime();
  // This stays ahead of the return below, so the display goes on following the clock after the
  // clip has started.
  showUsed(1 - engine::progress(tick_, ItemFlyingDuration));
  if (isShowUnlocked_) return;
  // With a drain of 2 seconds and a wait of 1, icons stop at 2 seconds and the clip starts on the
  // first frame past 3. The flags make each of these happen once.
  if (!isItemEndFly_ && tick_ >= ItemFlyingDuration) {
    isItemEndFly_ = true;
    UnlockTitleAni->stop();
  }
  if (!isItemEndFly_ && tick_ >= nextItemTick_) CreateNewFlyItem();
  if (tick_ <= ItemFlyingDuration + WaitUnlockTime) return;
  isShowUnlocked_ = true;
  play("EvolutionaryUnlook01");
}

// The share is what is left, not what is spent: 0.25 of 200 fills a quarter of the image and
// prints 50.
void EvolutionaryTreeUnlockPanel::showUsed(float share) const {
  ImageProcessItemUsed->setFill(share);
  const float left = JVMathUtils::GetFormatFloat(share * static_cast<float>(unlockItemNum_), 0);
  TextItemUsed->setText(engine::toText(static_cast<int>(left)));
}

void EvolutionaryTreeUnlockPanel::CreateNewFlyItem() {
  // The step is added to the planned time, not to the current one, so late frames do not stretch
  // the rhythm: with a cycle of 0.5, icons are due at 0, 0.5 and 1. It comes before the search for
  // the template, so a missing one is not looked up again on every frame.
  nextItemTick_ += LoopCreateNewItemCycleTime;
  const auto source = UIManager::Instance().templates().find("ui", ItemTemplate);
  if (!source) return;
  engine::Object& item = source->copy(scene(), ItemRoot.get());
  // Icons hide themselves on arrival but stay in the scene until Reset destroys them through this
  // list.
  flyItems_.emplace_back(&item);
  // Start and target are both plain element positions, so they must share a parent for the flight
  // to end in the right place.
  item.get<EvolutionaryTreeUnlockItem>()->Init(unlockItemIcon_,
                                               {.initPos = item.get<engine::Element>()->position(),
                                                .targetPos = UnlockItemFlyTargetPos->position(),
                                                .duration = ItemFlyDuration,
                                                .curve = ItemFlyCurve});
}

void EvolutionaryTreeUnlockPanel::CreateNewVfx() {
  if (const auto source = UIManager::Instance().templates().find("ui", VfxTemplate))
    vfxList_.emplace_back(&source->copy(scene(), VfxsParent.get()));
  // The sound does not depend on the template and is played even if no effect can be made.
  AudioManager::Instance().PlaySound("common_award");
}

// --- the new hero

void EvolutionaryTreeUnlockPanel::play(std::string_view clip) const {
  object().get<engine::ClipPlayer>()->play(clip);
}

void EvolutionaryTreeUnlockPanel::StartPlayIndex2Ani() {
  play("EvolutionaryUnlook02");
  playFromStart(ActorThunderVfx);
}

void EvolutionaryTreeUnlockPanel::PlayeAllScreenVfx() { playFromStart(AllScreenVfx); }

void EvolutionaryTreeUnlockPanel::ChangeToUnlockActor() { showHero(*CharacterRender.get(), weaponID_); }

void EvolutionaryTreeUnlockPanel::StartPlayIndex2_1Ani() { play("EvolutionaryUnlook02_1"); }

void EvolutionaryTreeUnlockPanel::StartPlayIndex3Ani() {
  play("EvolutionaryUnlook03");
  // Show switched the icons off, so that the skills stay hidden until the new hero has appeared.
  skills->SkillIconList->setActive(true);
  skills->hideTip();
  ItemRoot->setActive(false);
  UnlockTitle->setActive(true);
  if (UIRigRender* hero = heroPreviewOf(weaponID_)) hero->PlayContinueAnimations();
}

void EvolutionaryTreeUnlockPanel::FinishAllAnis() {
  TextClickTip->object().setActive(true);
  // From here on ClickBg accepts a tap; earlier taps are ignored, so the ceremony cannot be cut
  // short that way.
  isShowClickText_ = true;
}

void EvolutionaryTreeUnlockPanel::ClickBg() {
  if (!isShowClickText_) return;
  // This also clears isShowClickText_, so a second tap does nothing and UNLOCKACTOR is posted
  // once.
  Reset();
  UnlockTitleAni->stop();
  // Cleared before the event goes out, so its listeners find no unlock pending.
  ownProfile().CurUnlockWeaponID = -1;
  EventSystem::Instance().PostEvent(EventType::UNLOCKACTOR);
  UIManager::Instance().CloseUI(PanelType::EvolutionaryTreeUnlock);
}

// --- fields and operations

const engine::Fields& EvolutionaryTreeUnlockPanel::fields() {
  using P = EvolutionaryTreeUnlockPanel;
  // Durations may be 0, but the cycle between icons has a minimum above it: with a step of 0 the
  // next time would not advance, and every frame of the drain would make an icon.
  constexpr engine::FieldRule seconds{.min = 0};
  static const engine::Fields list = engine::Fields::of<P>({
      {"UnlockTitleAni", &P::UnlockTitleAni, "plays its first clip while the icons fly"},
      {"UnlockTitle", &P::UnlockTitle, "the title, shown at the end"},
      {"TextTitleName", &P::TextTitleName, "the new hero's name"},
      {"ImageTitleHead", &P::ImageTitleHead, "the new hero's portrait"},
      {"ItemRoot", &P::ItemRoot, "the price, and the parent of the flying icons"},
      {"ImageItemRootIcon", &P::ImageItemRootIcon, "the icon of the price"},
      {"ImageProcessItemUsed", &P::ImageProcessItemUsed, "the image that empties with it"},
      {"TextItemUsed", &P::TextItemUsed, "the amount that is left of it"},
      {"ItemTemplate", &P::ItemTemplate, "the template of a flying icon, in the bundle \"ui\""},
      {"UnlockItemFlyTargetPos", &P::UnlockItemFlyTargetPos, "a sibling of the icons, where they arrive"},
      {"TextClickTip", &P::TextClickTip, "says that a tap leads on"},
      {"skills", &P::skills, "the new weapon's skills"},
      {"CharacterRender", &P::CharacterRender, "where the hero stands"},
      {"VfxsParent", &P::VfxsParent, "the parent of the effects of arriving icons"},
      {"VfxTemplate", &P::VfxTemplate, "the template of such an effect, in the bundle \"ui\""},
      {"AllScreenVfx", &P::AllScreenVfx, "the flash over the whole screen"},
      {"ActorThunderVfx", &P::ActorThunderVfx, "the effect on the hero who changes"},
      {"ItemFlyingDuration", &P::ItemFlyingDuration, "the seconds in which the price drains", seconds},
      {"LoopCreateNewItemCycleTime",
       &P::LoopCreateNewItemCycleTime,
       "the seconds between two icons",
       {.min = 0.02}},
      {"ItemFlyDuration", &P::ItemFlyDuration, "the seconds for which an icon flies", seconds},
      {"WaitUnlockTime", &P::WaitUnlockTime, "the seconds from the last icon to the new hero", seconds},
      {"ItemFlyCurve", &P::ItemFlyCurve, "how an icon moves over its flight"},
  });
  return list;
}

std::span<const engine::Operation> EvolutionaryTreeUnlockPanel::operations() {
  using engine::call;
  using P = EvolutionaryTreeUnlockPanel;
  // The list is static because the returned span only points to it. Callers find a step by its
  // string, so a renamed entry has to be renamed for them too.
  static constexpr engine::Operation list[] = {
      {"StartFlyItems", call<&P::StartFlyItems>},
      {"StartPlayIndex2Ani", call<&P::StartPlayIndex2Ani>},
      {"PlayeAllScreenVfx", call<&P::PlayeAllScreenVfx>},
      {"ChangeToUnlockActor", call<&P::ChangeToUnlockActor>},
      {"StartPlayIndex2_1Ani", call<&P::StartPlayIndex2_1Ani>},
      {"StartPlayIndex3Ani", call<&P::StartPlayIndex3Ani>},
      {"FinishAllAnis", call<&P::FinishAllAnis>},
      {"ClickBg", call<&P::ClickBg>},
  };
  return list;
}

}  // namespace game
