#include "tools/samples/language_samples.h"

#include <fmt/format.h>

#include <algorithm>
#include <string>
#include <vector>

#include "engine/scene/component_type.h"
#include "tools/samples/sequence_samples.h"

namespace game {

void Samples::Execute(const std::function<int()>&) { engine::logError("int"); }

// The odd numbers from 0 to 9, backwards.
void LanguageSamples::EnumerableTestA() {
  for (const int number :
       std::views::iota(0, 10) | std::views::filter([](int n) { return n % 2 == 1; }) | std::views::reverse)
    engine::logError("{}", number);
}

// The numbers from -5 to 5 with their squares, by the square and then by the number.
void LanguageSamples::EnumerableTestB() {
  std::vector<std::pair<int, int>> pairs;
  for (const int x : std::views::iota(-5, 6)) pairs.emplace_back(x * x, x);
  std::ranges::sort(pairs);
  for (const auto& [square, x] : pairs) engine::logError("{{ x = {}, square = {} }}", x, square);
}

// The names of the adults in an empty list.
void LanguageSamples::LINQTestA() {
  struct Person {
    std::string Name;
    int Age = 0;
  };
  const std::vector<Person> people;
  for (const std::string& name : people | std::views::filter([](const Person& one) { return one.Age > 17; }) |
                                     std::views::transform(&Person::Name))
    engine::logError("{}", name);
}

// Untyped values: texts, then the beginnings of them, then the ints of a mixed list.
void LanguageSamples::WeakType() {
  const std::vector<std::any> words{std::string("First"), std::string("Second"), std::string("Third")};
  const auto isAny = [](const std::string&) { return true; };
  for (const std::string& word : whereOf<std::string>(words, isAny)) engine::logError("{}", word);
  for (const std::string& word : whereOf<std::string>(words, isAny)) engine::logError("{}", word.substr(0, 3));
  const std::vector<std::any> mixed{1, std::string("not an int"), 2, 3};
  for (const std::any& value : mixed)
    if (const int* number = std::any_cast<int>(&value)) engine::logError("{}", *number);
}

void LanguageSamples::CountWithTimeLimit() {
  constexpr int enough = 4;
  game::CountWithTimeLimit sequence(std::chrono::steady_clock::now() + std::chrono::seconds(2));
  for (const int value : sequence) {
    engine::logError("Received {}", value);
    if (value < enough) continue;
    engine::logError("Returning");
    return;
  }
}

void LanguageSamples::IterationSample() {
  const std::vector<std::string> values{"a", "b", "c", "d", "e"};
  for (const std::string& value : rotated(values, 3)) engine::logError("{}", value);
}

void LanguageSamples::Overloads() {
  Samples::Execute([] { return 1; });
  Samples::Execute([] { return 1.5; });
  Samples::PrintType(1, 2);
  Samples::PrintConvertedValue(std::string("text"), [](const std::string& text) { return text.size(); });
  Samples::ConvertTwice(
      std::string("text"), [](const std::string& text) { return text.size(); },
      [](std::size_t size) { return static_cast<double>(size) / 8; });
}

void LanguageSamples::Extensions() {
  Samples::Dummy<std::string>().Where([](const std::string&) { return true; }).Select([](const std::string& text) {
    return text.size();
  });
}

void LanguageSamples::SendMessage() { static_cast<void>(packages_.GetMessagePkg("hello")); }

std::span<const engine::Operation> LanguageSamples::operations() {
  using engine::call;
  using T = LanguageSamples;
  static constexpr engine::Operation list[] = {
      {"EnumerableTestA", call<&T::EnumerableTestA>},
      {"EnumerableTestB", call<&T::EnumerableTestB>},
      {"LINQTestA", call<&T::LINQTestA>},
      {"WeakType", call<&T::WeakType>},
      {"CountWithTimeLimit", call<&T::CountWithTimeLimit>},
      {"IterationSample", call<&T::IterationSample>},
      {"Overloads", call<&T::Overloads>},
      {"Extensions", call<&T::Extensions>},
      {"SendMessage", call<&T::SendMessage>},
  };
  return list;
}

}  // namespace game
