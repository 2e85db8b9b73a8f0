// Reads the parameters of a condition or an action one by one: see param_list.h, which does it for whole kinds. If
// one is missing or can't be parsed, the factory logs that and discards the object.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/data/fields_fwd.h"

namespace game {

class TriggerParams {
 public:
  explicit TriggerParams(std::span<const std::string> params) : params_(params) {}

  // `refersTo` is what the value names, for the content check: a table such as ResSkillEffect::table, or a kind
  // such as TriggerAreaSO::kind.
  std::string text(std::string_view refersTo = {});
  int integer(std::string_view refersTo = {});
  float number();
  bool flag();         // true only for "1"
  bool lenientFlag();  // false only for "0"

  // An enum is given by name or by number. `names` is indexed by number.
  template <class Enum>
  Enum choice(std::span<const std::string_view> names = engine::EnumNames<Enum>::names) {
    return static_cast<Enum>(indexIn(names));
  }

  // For a value whose reference depends on another one.
  void refer(std::string_view kind, std::string name) { references_.push_back({kind, std::move(name)}); }
  void refuse(std::string why);  // Only the first fault is kept.
  void doubt(std::string why) { doubts_.push_back(std::move(why)); }
  const std::string& fault() const { return fault_; }

  // --- for the content check ---
  // Returns what the game accepts but no author can have meant, such as a flag other than "0" and "1", a number
  // that is not in its enum, or too many parameters.
  std::vector<std::string> doubts() const;

  struct Reference {
    std::string_view kind;
    std::string name;
  };
  const std::vector<Reference>& references() const { return references_; }

 private:
  std::string_view next();
  std::string_view nextFlag();
  int indexIn(std::span<const std::string_view> names);
  std::string mismatch(std::string_view expected) const;  // of the parameter that was read last

  std::span<const std::string> params_;
  std::size_t count_ = 0;  // how many have been asked for
  std::string fault_;
  std::vector<std::string> doubts_;
  std::vector<Reference> references_;
};

}  // namespace game
