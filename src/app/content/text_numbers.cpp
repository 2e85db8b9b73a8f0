#include "app/content/text_numbers.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/content/content_kinds.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "entities/buffs/battle_misc.h"
#include "framework/tables/arguments.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/card_tables.h"
#include "framework/tables/rows/effect_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/tables/tables.h"

namespace game {
namespace {

constexpr std::string_view digits = "0123456789";

// Removes every part that begins with `open` and ends with `close`.
void cut(std::string& text, std::string_view open, std::string_view close) {
  for (std::size_t begin = text.find(open); begin != text.npos; begin = text.find(open, begin)) {
    const std::size_t end = text.find_first_of(close, begin);
    text.erase(begin, end == text.npos ? end : end + 1 - begin);
  }
}

std::vector<float> numbersIn(std::string text) {
  cut(text, "<", ">");            // tags such as <br>
  cut(text, "/replace", digits);  // what the game fills in
  std::vector<float> numbers;
  for (std::size_t begin = text.find_first_of(digits); begin != text.npos;) {
    std::size_t end = text.find_first_not_of(digits, begin);
    if (end != text.npos && text[end] == '.' && text.find_first_of(digits, end) == end + 1)
      end = text.find_first_not_of(digits, end + 1);
    numbers.push_back(engine::parseFloat(text.substr(begin, end - begin)).value_or(0));
    begin = text.find_first_of(digits, end);
  }
  return numbers;
}

// What rows say, by name.
class Facts {
 public:
  void add(std::string_view name, float value) {
    if (value != 0) facts_.emplace_back(name, value);
  }

  // A text leaves signs to its words, and may give a factor in percent or milliseconds in seconds.
  bool allow(float number) const {
    return std::ranges::any_of(facts_, [&](const auto& fact) {
      const float value = std::abs(fact.second);
      constexpr float percent = 100, milliseconds = 0.001f, tolerance = 0.001f;
      return std::ranges::any_of(std::initializer_list<float>{1, percent, milliseconds},
                                 [&](float unit) { return std::abs(value * unit - number) < tolerance; });
    });
  }

  std::string list() const {
    std::vector<std::string> names;
    names.reserve(facts_.size());
    for (const auto& [name, value] : facts_) names.push_back(fmt::format("{} {:g}", name, value));
    return names.empty() ? "no number" : fmt::format("{}", fmt::join(names, ", "));
  }

 private:
  std::vector<std::pair<std::string, float>> facts_;
};

// Where the numbers of a status stand: the row of ResETransformInit, and what its columns mean.
struct Status {
  int row = 0;
  const engine::RecordType* slots = nullptr;
};

// Also for the status's reaction, and for what changes the numbers.
Status statusOf(ResBuffType type) {
  using enum ResBuffType;
  switch (type) {
    case Burn:
    case Deflagration:
    case BurnChange:
      return {1, &engine::recordType<BurnSlots>};
    case Heavy:
    case Stone:
    case HeavyChange:
      return {2, &engine::recordType<HeavySlots>};
    case Electrification:
    case Superconduction:
    case ElectrificationChange:
      return {3, &engine::recordType<ElectrificationSlots>};
    case Toxic:
    case PoisonSpirit:
    case PSReduce:
    case ToxicChange:
      return {4, &engine::recordType<ToxicSlots>};
    case Parasitic:
    case Growth:
    case Thorn:
    case ParasiticChange:
      return {5, &engine::recordType<ParasiticSlots>};
    default:
      return {};
  }
}

class TextNumbers {
 public:
  TextNumbers(const Tables& tables, std::string_view language, const ContentKinds& kinds)
      : tables_(tables), language_(language), kinds_(kinds) {}

  void checkCards(const Tables& texts) {
    for (const ResRogueCard& card : rowsOf<ResRogueCardSO>(texts)) {
      check(card, "desc", card.desc, factsOf(card, false));
      check(card, "backpackDesc", card.backpackDesc, factsOf(card, true));
    }
  }

  void checkKeywords(const Tables& texts) {
    for (const ResRogueDesc& keyword : rowsOf<ResRogueDescSO>(texts)) {
      Facts facts;
      for (const ResBuff& buff : rowsOf<ResBuffSO>(tables_))
        if (std::ranges::equal(buff.name, keyword.str, {}, lowercase, lowercase)) addStatus(facts, buff);
      check(keyword, "desc", keyword.desc, facts);
    }
  }

  void checkTalents(const Tables& texts) {
    for (const ResWeaponTalent& talent : rowsOf<ResWeaponTalentSO>(texts)) {
      Facts facts;
      facts.add("attrValue", talent.attrValue);
      check(talent, "desc", talent.desc, facts);
      check(talent, "modDesc", talent.modDesc, facts);
    }
    for (const ResWeaponTalentMod& mod : rowsOf<ResWeaponTalentModSO>(texts)) {
      Facts facts;
      facts.add("talentNum", static_cast<float>(mod.talentNum));
      facts.add("attrValue", mod.attrValue);
      check(mod, "modDes", mod.modDes, facts);
      check(mod, "effectDes", mod.effectDes, facts);
    }
  }

  std::vector<std::string> lines;

 private:
  static char lowercase(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }

  void check(const auto& row, std::string_view field, const std::string& text, const Facts& facts) {
    for (const float number : numbersIn(text))
      if (!facts.allow(number))
        // source_places.cpp recognises English texts by " in English" before the colon.
        lines.push_back(fmt::format("{} {}, {} in {}: says {:g}, but its rows have {}", row.table, row.id, field,
                                    language_, number, facts.list()));
  }

  // A card's number, and the same on the lower levels of the card.
  struct Sum {
    std::size_t buff;  // the position in buffID
    NamedNumber number;
    float ofLevel = 0, ofAllLevels = 0;
    int status = 0;  // whose row of ResETransformInit it changes
  };

  Facts factsOf(const ResRogueCard& card, bool withLowerLevels) const {
    std::vector<Sum> sums;
    for (const ResRogueCard& level : rowsOf<ResRogueCardSO>(tables_))
      if (level.group == card.group && level.level <= card.level) addLevel(sums, level, level.id == card.id);
    Facts facts;
    for (const Sum& sum : sums) {
      // What a lower level has set still holds, and a text may repeat it.
      const float value = withLowerLevels || sum.ofLevel == 0 ? sum.ofAllLevels : sum.ofLevel;
      facts.add(sum.number.name, value);
      if (const float start = startOf(sum); start != 0) {
        facts.add(fmt::format("{} in all", sum.number.name), start + value);
        facts.add(fmt::format("{} in percent", sum.number.name), std::round(100 * value / start));
      }
    }
    return facts;
  }

  void addLevel(std::vector<Sum>& sums, const ResRogueCard& card, bool isLast) const {
    for (std::size_t i = 0; i < card.buffID.size(); ++i) {
      const ResBuff* buff = find<ResBuffSO>(card.buffID[i]);
      if (!buff) continue;
      const bool endsByItself = buff->lifetime > 0;  // so its levels don't add up
      if (endsByItself && !isLast) continue;
      std::vector<NamedNumber> numbers = numbersOf(*buff);
      numbers.push_back({.name = "lifetime", .value = std::max(buff->lifetime, 0.0f)});
      for (const NamedNumber& number : numbers) {
        auto sum = std::ranges::find_if(
            sums, [&](const Sum& one) { return one.buff == i && one.number.name == number.name; });
        if (sum == sums.end())
          sum = sums.insert(sum, {.buff = i, .number = number, .status = statusOf(buff->type).row});
        sum->ofAllLevels += number.value;
        if (isLast) sum->ofLevel += number.value;
      }
    }
  }

  // What a run's parameter is without cards.
  float startOf(const Sum& sum) const {
    const engine::RecordType* slots = sum.number.slots;
    if (!slots) return 0;
    if (const auto* init = find<ResETransformInitSO>(sum.status))
      return init->params().at(static_cast<std::size_t>(sum.number.slot));
    if (slots != &engine::recordType<CommonSlots>) return 0;
    return *static_cast<const float*>((slots->fields().begin() + sum.number.slot)->of(slots->defaults()));
  }

  void addStatus(Facts& facts, const ResBuff& buff) const {
    facts.add("maxStacks", static_cast<float>(buff.maxStacks));
    facts.add("lifetime", std::max(buff.lifetime, 0.0f));
    const Status status = statusOf(buff.type);
    if (const auto* init = find<ResETransformInitSO>(status.row))
      for (std::size_t i = 0; const engine::Field& slot : status.slots->fields())
        facts.add(slot.name, init->params().at(i++));
  }

  // Includes those of the effects that the buff runs.
  std::vector<NamedNumber> numbersOf(const ResBuff& buff) const {
    const auto kind = kinds_.buffs.of.find(buff.type);
    if (kind == kinds_.buffs.of.end() || !kind->second.arguments) return {};
    const engine::Fields& list = kind->second.arguments->fields();
    std::vector<NamedNumber> numbers = game::numbersOf(list, buff.args);
    for (const auto& reference : ArgumentCheck({}, list, buff.args).references) {
      if (reference.kind != ResSkillEffect::table) continue;
      const auto* effect = find<ResSkillEffectSO>(engine::parseInt(reference.name).value_or(0));
      const auto effectKind = effect ? kinds_.effects.of.find(effect->type) : kinds_.effects.of.end();
      if (effectKind == kinds_.effects.of.end() || !effectKind->second.arguments) continue;
      const auto more = game::numbersOf(effectKind->second.arguments->fields(), effect->args);
      numbers.insert(numbers.end(), more.begin(), more.end());
    }
    return numbers;
  }

  template <class Table>
  const typename Table::RowType* find(int id) const {
    const Table* table = tableOf<Table>(tables_);
    return table ? table->find(id) : nullptr;
  }

  const Tables& tables_;
  const std::string_view language_;
  const ContentKinds& kinds_;
};

}  // namespace

std::vector<std::string> checkTextNumbers(const Tables& tables, const Tables& texts, std::string_view language,
                                          const ContentKinds& kinds) {
  TextNumbers numbers(tables, language, kinds);
  numbers.checkCards(texts);
  numbers.checkKeywords(texts);
  numbers.checkTalents(texts);
  return std::move(numbers.lines);
}

}  // namespace game
