#include "world/triggers/trigger_params.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/core/number_text.h"
#include "world/triggers/bare_number.h"

namespace game {
namespace {

std::string oneOf(std::span<const std::string_view> names) {
  std::string text;
  for (const std::string_view name : names)
    if (!name.empty()) text += fmt::format("{}{}", text.empty() ? "one of " : ", ", name);
  return text;
}

}  // namespace

std::string TriggerParams::text(std::string_view refersTo) {
  std::string value(next());
  if (!refersTo.empty()) references_.push_back({refersTo, value});
  return value;
}

int TriggerParams::integer(std::string_view refersTo) {
  const std::optional<int> value = engine::parseInt(bareNumber(next()));
  if (!value) refuse(mismatch("an integer"));
  if (value && !refersTo.empty()) references_.push_back({refersTo, engine::toText(*value)});
  return value.value_or(0);
}

float TriggerParams::number() {
  const std::optional<float> value = engine::parseFloat(bareNumber(next()));
  if (!value) refuse(mismatch("a number"));
  return value.value_or(0);
}

bool TriggerParams::flag() { return nextFlag() == "1"; }

bool TriggerParams::lenientFlag() { return nextFlag() != "0"; }

void TriggerParams::refuse(std::string why) {
  if (fault_.empty()) fault_ = std::move(why);
}

std::vector<std::string> TriggerParams::doubts() const {
  std::vector<std::string> all = doubts_;
  if (params_.size() > count_) all.push_back(fmt::format("needs {} parameters, has {}", count_, params_.size()));
  return all;
}

std::string_view TriggerParams::next() {
  if (++count_ <= params_.size()) return params_[count_ - 1];
  refuse(fmt::format("parameter {} is missing", count_));
  return {};
}

std::string_view TriggerParams::nextFlag() {
  const std::string_view value = next();
  if (value != "0" && value != "1") doubt(mismatch("true or false"));
  return value;
}

int TriggerParams::indexIn(std::span<const std::string_view> names) {
  const std::string_view value = next();
  if (const auto named = std::ranges::find(names, value); !value.empty() && named != names.end())
    return static_cast<int>(named - names.begin());

  const std::optional<int> index = engine::parseInt(bareNumber(value));
  if (!index)
    refuse(mismatch(oneOf(names)));
  else if (*index < 0 || *index >= std::ssize(names) || names[static_cast<std::size_t>(*index)].empty())
    doubt(mismatch(oneOf(names)));
  return index.value_or(0);
}

std::string TriggerParams::mismatch(std::string_view expected) const {
  const std::string_view value = count_ <= params_.size() ? params_[count_ - 1] : std::string_view();
  return fmt::format("parameter {} must be {}, but is \"{}\"", count_, expected, value);
}

}  // namespace game
