// Looks up configuration rows by key. A missing row is never fatal: the getter logs an error with the key and
// returns null, and the caller carries on. Getters for several rows return views into the table, in table order.
// Owned by the running game; rows stay valid until the game is destroyed.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "framework/current.h"
#include "framework/curve_table.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/so_loader.h"

namespace engine {
class Assets;
class Random;
}  // namespace engine

namespace game {

struct ResAIAction;
struct ResAIGroup;
struct ResActor;
struct ResAudio;
struct ResBossCamera;
struct ResBuff;
struct ResDialogue;
struct ResETransformInit;
struct ResElementAmplification;
struct ResEmitter;
struct ResFlyingObject;
struct ResGameUnlock;
struct ResGlobalBuff;
struct ResGuide;
struct ResInteractable;
struct ResLevelAttribute;
struct ResLevelCost;
struct ResRogueCard;
struct ResRogueDesc;
struct ResScreenEffect;
struct ResSkillEffect;
struct ResStory;
struct ResSummon;
struct ResUIScreenEffect;
struct ResWeapon;
struct ResWeaponDesc;
struct ResWeaponLevel;
struct ResWeaponTalent;
struct ResWeaponTalentMod;
struct ResWeaponUnlock;

class ResourcesManager : public Current<ResourcesManager> {
 public:
  // `random` is used by GetRandomStoryTip().
  ResourcesManager(engine::Assets& assets, engine::Random& random);

  game::SOLoader SOLoader;

  template <class Row>
  using Rows = std::span<const Row* const>;

  // Entities, actions and AI.
  const ResActor* GetResActor(int id) const;
  const ResFlyingObject* GetResFO(int id) const;
  const ResEmitter* GetResEmitter(int id) const;
  const ResSummon* GetResSummon(int id) const;
  const ResInteractable* GetResInteractable(int id) const;
  const ResAction* GetResAction(int id) const;
  // `actionID` is the action that refers to the animation, if there is one. It is named in the error.
  const ResAnimationConfig* GetResAnimation(int id, int actionID = -1) const;
  const ResNormalAttackCMDComboConfigSO* GetResNormalAttackCMDComboConfigSO() const;
  const ResAIGroup* GetResAIGroup(int id) const;
  const ResAIAction* GetResAIAction(int id) const;

  // Effects and buffs. Buff id 0 returns null without an error.
  const ResSkillEffect* GetResSkillEffect(int id) const;
  const ResBuff* GetResBuff(int id) const;
  const ResScreenEffect* GetResScreenEffect(int id) const;
  const ResUIScreenEffect* GetUIResScreenEffect(int id) const;
  const ResBossCamera* GetBossCameraByID(int id) const;
  const ResETransformInit* GetResETransformInit(int index) const;
  const ResElementAmplification* GetResElementAmplification(int index) const;

  // Chapters, levels and rooms.
  Rows<ResChapter> GetResChapter(int id) const;
  struct ChapterAndLevel {
    int chapter = 0;
    int level = 0;
  };
  ChapterAndLevel GetMaxChapterAndLevelByResChapter() const;
  const ResChapterMonsterAdj* GetResChapterMonsterAdj(int id) const;
  const game::ResLevelMonsterAdj* ResLevelMonsterAdj(int id, int cfgId) const;
  const game::ResRoomMonsterAdj* ResRoomMonsterAdj(int id) const;
  const ResMonsterConfig* GetResMonsterConfig(int id) const;
  const ResRoomConfig* GetResRoomConfig(int id) const;
  const ResThemeConfig* GetResThemeConfig(int id) const;

  // Weapons and progression. GetResWeaponLevel() logs no error for a missing level.
  const ResWeapon* GetResWeapon(int id) const;
  const ResWeapon* GetResWeaponByActorID(int actorID) const;
  int GetResActorIDByWeaponID(int weaponID) const;  // -1 when missing
  const ResWeaponDesc* GetResWeaponDesc(int id) const;
  const ResWeaponLevel* GetResWeaponLevel(int weaponId, int level) const;
  std::span<const ResWeaponUnlock> GetResWeaponUnlock() const;
  const ResWeaponUnlock* GetResWeaponUnlock(int weaponId) const;
  Rows<ResWeaponUnlock> GetResUseWeaponUnlock() const;  // only the weapons that are in use
  std::span<const ResWeaponTalent> GetResWeaponTalents() const;
  const ResWeaponTalent* GetResWeaponTalent(int id, int level) const;
  Rows<ResWeaponTalent> GetResWeaponTalentsByWeaponID(int id) const;
  Rows<ResWeaponTalentMod> GetResWeaponTalentModsByWeaponID(int id) const;
  const ResLevelAttribute* GetResLevelAttribute(int actorId, int level) const;
  const ResLevelCost* GetResLevelCost(int level) const;
  const ResGlobalBuff* GetResGlobalBuff(int level) const;
  const ResGameUnlock* GetResGameUnlock(int id) const;

  // Cards, texts and sounds. A card or a description with id 0 returns null without an error.
  const ResRogueCard* GetResRogueCardByID(int id) const;
  Rows<ResRogueCard> GetResRogueCardByGroup(int group) const;
  Rows<ResRogueCard> GetResRogueCardGroupByGroup() const;  // the first card of each group
  const ResRogueDesc* GetResRogueDesc(int id) const;
  Rows<ResDialogue> GetDialogueListByID(int id) const;
  Rows<ResDialogue> GetDialogueListByChapterLevel(int chapter, int level) const;
  const ResStory* GetStory(int chapter) const;
  const ResStory* GetRandomStoryTip(int chapter) const;
  const ResAudio* GetResAudio(int id) const;
  const ResAudio* GetResAudioByName(std::string_view name) const;

  // The tutorial's chapters and steps. The start and last step ids skip the steps that only record progress.
  const ResGuide* GetResGuideConfig(int chapterID, int stepId) const;
  bool IsExistTheChapterIDResGuide(int chapterID) const;
  bool IsTheLastOneStep(int chapterID, int stepId) const;
  int GetTheChapterStartStepID(int chapterID) const;  // the highest int if there is no step
  int GetTheChapterLastStepID(int chapterID) const;   // the lowest int if there is no step
  bool IsTheChapterAllModify(int chapterID) const;
  // Raises the arguments to the last chapter and its last step. It never lowers them.
  void SetMaxGuideIDs(int& maxChapterID, int& sID) const;

  // Returns a curve of speed over time, or a constant 1 if there is no such curve.
  const engine::Curve& GetCurve(int id);

 private:
  engine::Assets& assets_;
  engine::Random& random_;
  std::optional<CurveSO> curves_;  // loaded by the first GetCurve()
};

}  // namespace game
