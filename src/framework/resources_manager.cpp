/*
 * Answers the game's requests for table rows and curves. A request goes through the shared
 * SOLoader to one table, which is searched by its own key or by one of its indexes, such as
 * byActor. A single row comes back as a pointer that is null on a miss, and a group of rows as a
 * list that may be empty, so callers have to check both. Whether a miss is logged, and as an error
 * or a warning, depends on the lookup. Curves take another path: the first GetCurve() that finds
 * the common bundle open reads them all, and later calls use that copy.
 */
#include "framework/resources_manager.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/ai_tables.h"
#include "framework/tables/rows/buff_tables.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/effect_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/rows/offer_tables.h"
#include "framework/tables/rows/sound_tables.h"
#include "framework/tables/rows/text_tables.h"

namespace game {
namespace {

// Returns the first row with this key. If there is no such row, logs `message` as an error and returns null.
template <class Table, class... Key>
const typename Table::RowType* find(const SOLoader& tables, fmt::format_string<const Key&...> message,
                                    const Key&... key) {
  // The keys are used twice, for the search and as arguments of the message, so their order must
  // suit both. For two keys, ResLevelMonsterAdj() shows the pattern: id, then cfgId.
  const auto* row = tables.findRow<Table>(key...);
  if (!row) engine::logError(message, key...);
  return row;
}

// Like find(), but id 0 means "no row" and returns null without an error.
template <class Table>
const typename Table::RowType* findUnlessZero(const SOLoader& tables, fmt::format_string<const int&> message,
                                              int id) {
  // Zero skips the search entirely, so a row with id 0 can't be reached through here. Other ids
  // without a row, such as -1, are still logged.
  return id == 0 ? nullptr : find<Table>(tables, message, id);
}

}  // namespace

// The assets serve the table loader and, later, GetCurve(). The random generator picks the story
// tips.
ResourcesManager::ResourcesManager(engine::Assets& assets, engine::Random& random)
    : SOLoader(assets), assets_(assets), random_(random) {}

// --- entities, actions and AI

const ResActor* ResourcesManager::GetResActor(int id) const {
  return find<ResActorSO>(SOLoader, "ResourcesManager.GetResActor: Invalid ID [{}]. ", id);
}
const ResFlyingObject* ResourcesManager::GetResFO(int id) const {
  return find<ResFlyingObjectSO>(SOLoader, "ResourcesManager.GetResFO: Invalid ID [{}]. ", id);
}
const ResEmitter* ResourcesManager::GetResEmitter(int id) const {
  return find<ResEmitterSO>(SOLoader, "ResourcesManager.GetResEmitter: Invalid ID [{}]. ", id);
}
const ResSummon* ResourcesManager::GetResSummon(int id) const {
  return find<ResSummonSO>(SOLoader, "ResourcesManager.GetResSummon: Invalid ID [{}]. ", id);
}
const ResInteractable* ResourcesManager::GetResInteractable(int id) const {
  return find<ResInteractableSO>(SOLoader, "ResourcesManager.GetResInteractable: Invalid ID [{}]. ", id);
}
const ResAction* ResourcesManager::GetResAction(int id) const {
  return find<ResActionSO>(SOLoader, "ResourcesManager.GetResAction: Invalid ID [{}]. ", id);
}
const ResAnimationConfig* ResourcesManager::GetResAnimation(int id, int actionID) const {
  // The action affects only the error message, never the row that is returned. -1 means that the
  // caller has no action to name.
  if (actionID == -1)
    return find<ResAnimationConfigSO>(SOLoader, "ResourcesManager.GetResAnimation: Invalid ID [{}]. ", id);
  const ResAnimationConfig* row = SOLoader.findRow<ResAnimationConfigSO>(id);
  // This message also names the action whose table row lacks a matching animation id, which is
  // where the content needs correcting.
  if (!row)
    engine::logError(
        "ResourcesManager.GetResAnimation: Invalid ID [{}]. 因为 行为表-行为[{}] 没有填写对应动画配置ID", id,
        actionID);
  return row;
}
const ResNormalAttackCMDComboConfigSO* ResourcesManager::GetResNormalAttackCMDComboConfigSO() const {
  // Returns the table as a whole instead of one of its rows, so there is no key to report.
  const auto* table = SOLoader.GetSO<ResNormalAttackCMDComboConfigSO>();
  if (!table) engine::logError("ResourcesManager.GetResNormalAttackCMDComboConfigSO: Invalid");
  return table;
}
const ResAIGroup* ResourcesManager::GetResAIGroup(int id) const {
  return find<ResAIGroupSO>(SOLoader, "ResourcesManager.ResAIGroup: Invalid ID [{}]. ", id);
}
const ResAIAction* ResourcesManager::GetResAIAction(int id) const {
  return find<ResAIActionSO>(SOLoader, "ResourcesManager.ResAIAction: Invalid ID [{}]. ", id);
}

// --- effects and buffs

const ResSkillEffect* ResourcesManager::GetResSkillEffect(int id) const {
  return find<ResSkillEffectSO>(SOLoader, "ResourcesManager.GetResSkillEffect: Invalid ID [{}]. ", id);
}
const ResBuff* ResourcesManager::GetResBuff(int id) const {
  return findUnlessZero<ResBuffSO>(SOLoader, "ResourcesManager.GetResBuff: Invalid ID [{}]. ", id);
}
const ResScreenEffect* ResourcesManager::GetResScreenEffect(int id) const {
  return find<ResScreenEffectSO>(SOLoader, "ResourcesManager.GetResScreenEffect: Invalid ID [{}]. ", id);
}
const ResUIScreenEffect* ResourcesManager::GetUIResScreenEffect(int id) const {
  return find<ResUIScreenEffectSO>(SOLoader, "ResourcesManager.GetResUIScreenEffect: Invalid ID [{}]. ", id);
}
const ResBossCamera* ResourcesManager::GetBossCameraByID(int id) const {
  return find<ResBossCameraSO>(SOLoader, "不存在ID:{}的Boss镜头配置", id);
}
const ResETransformInit* ResourcesManager::GetResETransformInit(int index) const {
  return find<ResETransformInitSO>(SOLoader, "ResourcesManager.ResETransformInit: Invalid ID [{}]. ", index);
}
const ResElementAmplification* ResourcesManager::GetResElementAmplification(int index) const {
  return find<ResElementAmplificationSO>(SOLoader, "ResourcesManager.ResElementAmplification: Invalid ID [{}]. ",
                                         index);
}

// --- chapters, levels and rooms

ResourcesManager::Rows<ResChapter> ResourcesManager::GetResChapter(int id) const {
  // One id can stand for several rows, hence a list. A missing table gives an empty list and no
  // log entry.
  const auto* table = SOLoader.GetSO<ResChapterSO>();
  return table ? table->rowsOf(id) : Rows<ResChapter>();
}
ResourcesManager::ChapterAndLevel ResourcesManager::GetMaxChapterAndLevelByResChapter() const {
  const auto* table = SOLoader.GetSO<ResChapterSO>();
  // A missing table and an empty one are reported alike. The check must come first, because back()
  // is undefined on an empty list.
  if (!table || table->rows().empty()) {
    engine::logError("章节表的章节数量为0");
    return {};
  }
  // Takes the last row without comparing chapters, so the table has to end with its highest
  // chapter.
  const ResChapter& last = table->rows().back();
  // The level is the second entry of levelIDs, so the last row must have at least two.
  return {last.chapter, last.levelIDs[1]};
}
const ResChapterMonsterAdj* ResourcesManager::GetResChapterMonsterAdj(int id) const {
  return find<ResChapterMonsterAdjSO>(SOLoader, "ResourcesManager.GetResChapterMonsterAdj: Invalid ID [{}]. ", id);
}
const ResLevelMonsterAdj* ResourcesManager::ResLevelMonsterAdj(int id, int cfgId) const {
  // Needs both keys to find a row, and both appear in the message.
  return find<ResLevelMonsterAdjSO>(SOLoader, "ResourcesManager.ResLevelMonsterAdj: Invalid ID [{}] CFGID [{}]. ",
                                    id, cfgId);
}
const ResRoomMonsterAdj* ResourcesManager::ResRoomMonsterAdj(int id) const {
  return find<ResRoomMonsterAdjSO>(SOLoader, "ResourcesManager.ResRoomMonsterAdj: Invalid ID [{}]. ", id);
}
const ResMonsterConfig* ResourcesManager::GetResMonsterConfig(int id) const {
  return find<ResMonsterConfigSO>(SOLoader, "ResourcesManager.ResMonsterConfig: Invalid ID [{}]. ", id);
}
const ResRoomConfig* ResourcesManager::GetResRoomConfig(int id) const {
  return find<ResRoomConfigSO>(SOLoader, "ResourcesManager.GetResRoomConfig: Invalid ID [{}]. ", id);
}
const ResThemeConfig* ResourcesManager::GetResThemeConfig(int id) const {
  return find<ResThemeConfigSO>(SOLoader, "ResourcesManager.GetResThemeConfig: Invalid ID [{}]. ", id);
}

// --- weapons and progression

const ResWeapon* ResourcesManager::GetResWeapon(int id) const {
  return find<ResWeaponSO>(SOLoader, "ResourcesManager.GetResWeapon: Invalid ID [{}]. ", id);
}
const ResWeapon* ResourcesManager::GetResWeaponByActorID(int actorID) const {
  const auto* table = SOLoader.GetSO<ResWeaponSO>();
  // Searches by actor through an index, not by the weapon's own id. If several weapons match, the
  // first one is returned.
  const ResWeapon* row = table ? table->byActor.first(actorID) : nullptr;
  if (!row) engine::logError("ResourcesManager.GetResWeaponByActorID: Invalid ID [{}]. ", actorID);
  return row;
}
int ResourcesManager::GetResActorIDByWeaponID(int weaponID) const {
  const auto* row =
      find<ResWeaponSO>(SOLoader, "ResourcesManager.GetResActorIDByWeaponID: Invalid ID [{}]. ", weaponID);
  // A weapon can list several actors, and the first one is returned: {3, 4} gives 3. -1 stands for
  // an unknown weapon, which is logged, and for a weapon without actors, which is not.
  return row && !row->actorIDs.empty() ? row->actorIDs[0] : -1;
}
const ResWeaponDesc* ResourcesManager::GetResWeaponDesc(int id) const {
  return find<ResWeaponDescSO>(SOLoader, "ResourcesManager.GetResWeaponDesc: Invalid ID [{}]. ", id);
}
const ResWeaponLevel* ResourcesManager::GetResWeaponLevel(int weaponId, int level) const {
  const auto* table = SOLoader.GetSO<ResWeaponLevelSO>();
  // A miss is not logged here, unlike in GetResWeaponTalent(), so callers may ask for a level that
  // might not exist.
  return table ? table->find(weaponId, level) : nullptr;
}
std::span<const ResWeaponUnlock> ResourcesManager::GetResWeaponUnlock() const {
  const auto* table = SOLoader.GetSO<ResWeaponUnlockSO>();
  if (!table) engine::logError("ResourcesManager.GetResWeaponUnlock null. ");
  // The span is a view of the table's own rows and must not outlive the table. Without a table it
  // is empty, so callers can still loop over it.
  return table ? table->rows() : std::span<const ResWeaponUnlock>();
}
const ResWeaponUnlock* ResourcesManager::GetResWeaponUnlock(int weaponId) const {
  return find<ResWeaponUnlockSO>(SOLoader, "ResourcesManager.GetResWeaponUnlock: Invalid WeaponId [{}]. ",
                                 weaponId);
}
ResourcesManager::Rows<ResWeaponUnlock> ResourcesManager::GetResUseWeaponUnlock() const {
  const auto* table = SOLoader.GetSO<ResWeaponUnlockSO>();
  if (!table) engine::logError("ResourcesManager.GetResUseWeaponUnlock null. ");
  // The index is keyed by a flag, and only the rows where it is true are returned. For all rows,
  // call GetResWeaponUnlock() without an argument.
  return table ? table->byUse.all(true) : Rows<ResWeaponUnlock>();
}
std::span<const ResWeaponTalent> ResourcesManager::GetResWeaponTalents() const {
  const auto* table = SOLoader.GetSO<ResWeaponTalentSO>();
  if (!table) engine::logError("ResourcesManager.GetResWeaponTalents null. ");
  // Holds every level of every talent, because each level is a row of its own.
  return table ? table->rows() : std::span<const ResWeaponTalent>();
}
const ResWeaponTalent* ResourcesManager::GetResWeaponTalent(int id, int level) const {
  const auto* table = SOLoader.GetSO<ResWeaponTalentSO>();
  const ResWeaponTalent* row = table ? table->find(id, level) : nullptr;
  // Logged for an unknown talent and also for a known talent without this level. The message gives
  // only the id.
  if (!row) engine::logError("ResourcesManager.GetResWeaponTalent: Invalid ID [{}]. ", id);
  return row;
}
ResourcesManager::Rows<ResWeaponTalent> ResourcesManager::GetResWeaponTalentsByWeaponID(int id) const {
  const auto* table = SOLoader.GetSO<ResWeaponTalentSO>();
  // Uses the weapon index, because the table's own key is the talent and its level. A weapon
  // without talents gives an empty list and no log entry.
  return table ? table->byWeapon.all(id) : Rows<ResWeaponTalent>();
}
ResourcesManager::Rows<ResWeaponTalentMod> ResourcesManager::GetResWeaponTalentModsByWeaponID(int id) const {
  const auto* table = SOLoader.GetSO<ResWeaponTalentModSO>();
  // Here the weapon id is the table's own key, so no separate index is needed as it is for the
  // talents.
  return table ? table->rowsOf(id) : Rows<ResWeaponTalentMod>();
}
const ResLevelAttribute* ResourcesManager::GetResLevelAttribute(int actorId, int level) const {
  return find<ResLevelAttributeSO>(
      SOLoader, "ResourcesManager.GetResLevelAttribute: Invalid actorId [{}], level [{}]. ", actorId, level);
}
const ResLevelCost* ResourcesManager::GetResLevelCost(int level) const {
  return find<ResLevelCostSO>(SOLoader, "ResourcesManager.ResLevelCost: Invalid Level [{}]. ", level);
}
const ResGlobalBuff* ResourcesManager::GetResGlobalBuff(int level) const {
  // Checked separately so that a missing table gets its own message. Returning at once keeps
  // find() from logging a second error that would blame the level.
  if (!SOLoader.GetSO<ResGlobalBuffSO>()) {
    engine::logError("ResourcesManager.GetGlobalBuff: Invalid");
    return nullptr;
  }
  return find<ResGlobalBuffSO>(SOLoader, "ResourcesManager.GetGlobalBuff: Invalid Level [{}]. ", level);
}

const ResGameUnlock* ResourcesManager::GetResGameUnlock(int id) const {
  return find<ResGameUnlockSO>(SOLoader, "ResourcesManager.ResGameUnlock: Invalid ID [{}]. ", id);
}

// --- cards, texts and sounds

const ResRogueCard* ResourcesManager::GetResRogueCardByID(int id) const {
  // Id 0 means "no card" and gives null silently, so callers must expect null even when the
  // content is complete.
  return findUnlessZero<ResRogueCardSO>(SOLoader, "ResourcesManager.GetResRogueCardByID: Invalid ID [{}]. ", id);
}
ResourcesManager::Rows<ResRogueCard> ResourcesManager::GetResRogueCardByGroup(int group) const {
  const auto* table = SOLoader.GetSO<ResRogueCardSO>();
  const auto cards = table ? table->byGroup.all(group) : Rows<ResRogueCard>();
  // Covers a missing table as well as an unknown group, since both leave the list empty.
  if (cards.empty()) engine::logError("ResourcesManager.GetResRogueCardByGroup: Invalid ID [{}]. ", group);
  return cards;
}
ResourcesManager::Rows<ResRogueCard> ResourcesManager::GetResRogueCardGroupByGroup() const {
  const auto* table = SOLoader.GetSO<ResRogueCardSO>();
  // The table already keeps this list, so no grouping is done here.
  const auto cards = table ? Rows<ResRogueCard>(table->firstOfGroups) : Rows<ResRogueCard>();
  if (cards.empty()) engine::logError("ResourcesManager.GetResRogueCardGroupByGroup is null ");
  return cards;
}
const ResRogueDesc* ResourcesManager::GetResRogueDesc(int id) const {
  return findUnlessZero<ResRogueDescSO>(SOLoader, "ResourcesManager.GetResRogueDesc: Invalid ID [{}]. ", id);
}
ResourcesManager::Rows<ResDialogue> ResourcesManager::GetDialogueListByID(int id) const {
  const auto* table = SOLoader.GetSO<ResDialogueSO>();
  // The lines of a dialogue share one id, so the result is a list. An empty one is only a warning,
  // unlike an empty card group.
  const auto lines = table ? table->rowsOf(id) : Rows<ResDialogue>();
  if (lines.empty()) engine::logWarning("不存在id为{}的对话", id);
  return lines;
}
ResourcesManager::Rows<ResDialogue> ResourcesManager::GetDialogueListByChapterLevel(int chapter, int level) const {
  const auto* table = SOLoader.GetSO<ResDialogueSO>();
  // The index key is the pair of chapter and level, so both must match: {2, 3} does not find the
  // lines of {2, 4}.
  const auto lines = table ? table->byLevel.all({chapter, level}) : Rows<ResDialogue>();
  if (lines.empty()) engine::logWarning("章节[{}]-关卡[{}] 没有对应的对话", chapter, level);
  return lines;
}
const ResStory* ResourcesManager::GetStory(int chapter) const {
  const auto* table = SOLoader.GetSO<ResStorySO>();
  // The story table has separate indexes for stories and tips. A story must belong to exactly this
  // chapter, while GetRandomStoryTip() also accepts earlier chapters.
  const ResStory* story = table ? table->stories.first(chapter) : nullptr;
  if (!story) engine::logWarning("找不到章节{}剧情故事", chapter);
  return story;
}
const ResStory* ResourcesManager::GetRandomStoryTip(int chapter) const {
  const auto* table = SOLoader.GetSO<ResStorySO>();
  // Collects the tips of all chapters up to this one, so the choice grows as the player advances.
  const auto tips = table ? table->tips.upTo(chapter) : Rows<ResStory>();
  // Must come before the draw, because an empty list has no valid index.
  if (tips.empty()) {
    engine::logWarning("找不到章节{}剧情提示", chapter);
    return nullptr;
  }
  // Relies on range() excluding its upper bound: with 4 tips the index is 0 to 3.
  return tips[static_cast<std::size_t>(random_.range(0, static_cast<int>(tips.size())))];
}
const ResAudio* ResourcesManager::GetResAudio(int id) const {
  return find<ResAudioSO>(SOLoader, "ResourcesManager.GetResAudio: Invalid ID [{}]. ", id);
}
const ResAudio* ResourcesManager::GetResAudioByName(std::string_view name) const {
  const auto* table = SOLoader.GetSO<ResAudioSO>();
  const ResAudio* row = table ? table->byName.first(name) : nullptr;
  // An unknown name is only a warning, while GetResAudio() logs an unknown id as an error.
  if (!row) engine::logWarning("ResourcesManager.GetResAudio: Invalid name [{}]. ", name);
  return row;
}

// --- curves

const engine::Curve& ResourcesManager::GetCurve(int id) {
  // Static, so that the returned reference stays valid after the call. The curve has the value 1
  // throughout.
  static const engine::Curve fallback = engine::Curve::constant(1);
  // The bundle is needed only until the curves have been read. A failed call stores nothing, so a
  // later call tries again once the bundle is open.
  if (!curves_ && !assets_.isOpen("common")) {
    engine::logError(closedBundleError);
    return fallback;
  }
  if (!curves_) curves_ = readCurves(assets_);
  // With 5 curves, ids 0 to 4 exist. Ids such as -1 and 5 get the fallback without a log entry.
  const bool exists = id >= 0 && static_cast<std::size_t>(id) < curves_->Curves.size();
  return exists ? curves_->Curves[static_cast<std::size_t>(id)] : fallback;
}

}  // namespace game
