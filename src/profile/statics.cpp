#include "profile/statics.h"

#include "engine/core/number_text.h"

namespace game {
namespace {

std::string GetSkillName(int skillEffectID) {
  static const std::map<int, const char*> names = {
      {711121, "燃烧"},    {711122, "剧毒"},    {711126, "爆燃"},    {711127, "超导"},     {711128, "石化"},
      {711129, "生长"},    {711120, "毒灵"},    {711231, "流星雨"},  {711232, "静电场"},   {711233, "地刺"},
      {711235, "毒阵"},    {711238, "花"},      {711239, "追猎"},    {711240, "毒瓶"},     {710101, "闪电链"},
      {710102, "闪电链"},  {710301, "地震"},    {710401, "陨石"},    {710501, "盾卫翻滚"}, {710502, "盾卫翻滚"},
      {10009, "盾卫普攻"}, {10010, "盾卫普攻"}, {10011, "盾卫普攻"}, {10001, "剑客普攻"},  {10002, "剑客普攻"},
      {10003, "剑客普攻"}, {10004, "剑客剑气"}, {10008, "剑客翻滚"}};
  const auto found = names.find(skillEffectID);
  return found == names.end() ? engine::toText(skillEffectID) : found->second;
}

}  // namespace

std::map<std::string, std::int64_t> Statics::SkillHurtRecord() const {
  std::map<std::string, std::int64_t> byName;
  for (const auto& [id, damage] : hurts_) byName[GetSkillName(id)] += damage;
  return byName;
}

}  // namespace game
