// Where all code looks up configuration rows, by key. A missing row is never fatal: the getter says what was asked
// for in an error line and answers none, and the caller carries on. Getters that answer several rows give views of
// the table, in its order. Belongs to the running game; rows are good until that ends.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/core/random.h"
#include "framework/current.h"
#include "framework/tables/curve_table.h"
#include "framework/tables/so_loader.h"

namespace game {

class ResourcesManager : public Current<ResourcesManager> {
 public:
  // `random` chooses the tips.
  ResourcesManager(engine::Assets& assets, engine::Random& random);

  game::SOLoader SOLoader;

  template <class Row>
  using Rows = std::span<const Row* const>;

  // Who and what fights.
  const ResActor* GetResActor(int id) const;
  const ResFlyingObject* GetResFO(int id) const;
  const ResEmitter* GetResEmitter(int id) const;
  const ResSummon* GetResSummon(int id) const;
  const ResInteractable* GetResInteractable(int id) const;
  const ResAction* GetResAction(int id) const;
  const ResNormalAttackCMDComboConfigSO* GetResNormalAttackCMDComboConfigSO() const;
  const ResAIGroup* GetResAIGroup(int id) const;
  const ResAIAction* GetResAIAction(int id) const;

  // What they do to each other. Buff 0 is none, and no error.
  const ResSkillEffect* GetResSkillEffect(int id) const;
  const ResBuff* GetResBuff(int id) const;
  const ResScreenEffect* GetResScreenEffect(int id) const;
  const ResUIScreenEffect* GetUIResScreenEffect(int id) const;
  const ResBossCamera* GetBossCameraByID(int id) const;
  const ResETransformInit* GetResETransformInit(int index) const;
  const ResElementAmplification* GetResElementAmplification(int index) const;

  // The way.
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

  // Weapons and growth. A missing level of a weapon is no error.
  const ResWeapon* GetResWeapon(int id) const;
  const ResWeapon* GetResWeaponByActorID(int actorID) const;
  int GetResActorIDByWeaponID(int weaponID) const;  // -1 when missing
  const ResWeaponDesc* GetResWeaponDesc(int id) const;
  const ResWeaponLevel* GetResWeaponLevel(int weaponId, int level) const;
  std::span<const ResWeaponUnlock> GetResWeaponUnlock() const;
  const ResWeaponUnlock* GetResWeaponUnlock(int weaponId) const;
  Rows<ResWeaponUnlock> GetResUseWeaponUnlock() const;  // without those that are not in use
  std::span<const ResWeaponTalent> GetResWeaponTalents() const;
  const ResWeaponTalent* GetResWeaponTalent(int id, int level) const;
  Rows<ResWeaponTalentMod> GetResWeaponTalentModsByWeaponID(int id) const;
  const ResLevelAttribute* GetResLevelAttribute(int actorId, int level) const;
  const ResLevelCost* GetResLevelCost(int level) const;
  const ResGlobalBuff* GetResGlobalBuff(int level) const;

  // Cards, words and sounds. Keyword 0 is none, and no error.
  Rows<ResRogueCard> GetResRogueCardByGroup(int group) const;
  Rows<ResRogueCard> GetResRogueCardGroupByGroup() const;  // the first card of each group
  const ResRogueDesc* GetResRogueDesc(int id) const;
  Rows<ResDialogue> GetDialogueListByChapterLevel(int chapter, int level) const;
  const ResStory* GetStory(int chapter) const;
  const ResStory* GetRandomStoryTip(int chapter) const;
  const ResAudio* GetResAudioByName(std::string_view name) const;

  // The tutorial's chapters and steps. Steps that only mark how far it is are no start and no end.
  const ResGuide* GetResGuideConfig(int chapterID, int stepId) const;
  bool IsExistTheChapterIDResGuide(int chapterID) const;
  bool IsTheLastOneStep(int chapterID, int stepId) const;
  int GetTheChapterStartStepID(int chapterID) const;  // the highest int when there is none
  int GetTheChapterLastStepID(int chapterID) const;   // the lowest int when there is none
  bool IsTheChapterAllModify(int chapterID) const;
  // Raises both to the last chapter and its last step, never lowers them.
  void SetMaxGuideIDs(int& maxChapterID, int& sID) const;

  // Speed over time; 1 throughout when there is no such curve.
  const engine::Curve& GetCurve(int id);

 private:
  engine::Assets& assets_;
  engine::Random& random_;
  std::optional<CurveSO> curves_;  // read with the first question
};

}  // namespace game
