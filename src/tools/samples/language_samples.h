// Samples of the language: each command logs what it produces, as errors, so that the lines always show.
#pragma once

#include <functional>
#include <span>

#include "engine/core/log.h"
#include "engine/core/type_name.h"
#include "engine/scene/component.h"
#include "tools/samples/message_package.h"

namespace engine {
struct Operation;
}

namespace game {

namespace Samples {

// The overload is chosen by what the function returns.
void Execute(const std::function<int()>& function);
template <class Function>
requires std::is_floating_point_v<std::invoke_result_t<Function>>
void Execute(Function) { engine::logError("double"); }

template <class T>
void PrintType(const T&, const T&) {
  engine::logError("{}", engine::typeName(typeid(T)));
}
template <class Input, class Converter>
void PrintConvertedValue(const Input& input, Converter converter) {
  engine::logError("{}", converter(input));
}
template <class Input, class First, class Second>
void ConvertTwice(const Input& input, First firstConvertor, Second secondConvertor) {
  engine::logError("{}", secondConvertor(firstConvertor(input)));
}

// Shows which operations a query calls.
template <class T>
struct Dummy {
  template <class Predicate>
  const Dummy& Where(Predicate) const {
    engine::logError("Where Called.");
    return *this;
  }
  template <class Selector>
  auto Select(Selector) const {
    engine::logError("Selected Called. ");
    return Dummy<std::invoke_result_t<Selector, T>>();
  }
};

}  // namespace Samples

class LanguageSamples final : public engine::Component {
 public:
  void EnumerableTestA();
  void EnumerableTestB();
  void LINQTestA();
  void WeakType();
  void CountWithTimeLimit();  // for two seconds or four values
  void IterationSample();
  void Overloads();
  void Extensions();
  void SendMessage();  // builds the record, and drops it

  static std::span<const engine::Operation> operations();

 private:
  PackageBuilder packages_;
};

}  // namespace game
