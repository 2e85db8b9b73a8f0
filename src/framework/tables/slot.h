// Some records hold nothing but floats, which cards change one by one during a run. A slot is the position of such
// a number, and also the position of its field in the record's fields():
//
//   struct Electrification { float Duration = 0, ThunderReduceFlat = 0; ... };
//   change(&Electrification::ThunderReduceFlat, 5);  // slot 1
#pragma once

#include <bit>
#include <cstddef>

namespace game {

class Slot {
 public:
  constexpr Slot(int number) : number_(number) {}
  template <class Record>
  constexpr Slot(float Record::*member)
      : number_(static_cast<int>(std::bit_cast<std::ptrdiff_t>(member) / std::ptrdiff_t{sizeof(float)})) {}
  constexpr operator int() const { return number_; }

 private:
  int number_;
};

}  // namespace game
