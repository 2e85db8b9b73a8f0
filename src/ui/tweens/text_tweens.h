// Texts that change over time: a number that counts up, and a sentence that writes itself. Both run on frame time.
#pragma once

#include <string>
#include <string_view>

#include "engine/canvas/text/label.h"
#include "ui/tweens/tween_list.h"

namespace game {

struct UpdateTextStruct {
  engine::Ref<engine::Label> text{};
  engine::Ref<engine::Label> oldtext{};  // a second one that shows the same
  int startNum = 0;
  int targetNum = 0;
  float costTime = 0;
  std::string_view prefixStr{};  // with one, a restart adds `startNum` to the number that is shown
  std::string_view suffixStr{};
  float waitTime = 0;         // at the end, before `g` is hidden
  engine::ObjectRef g{};      // shown from the start on
  bool useTargetNum = false;  // the target stands there from the start
};

class UpdateTextInput : public BaseUpdateInput {
 public:
  void start(const UpdateTextStruct& from);
  void Update(const FrameTimes& times);

 private:
  void write(std::string_view prefix, int number, std::string_view suffix);
  void end();

  engine::Ref<engine::Label> text_;
  engine::Ref<engine::Label> oldtext_;
  int nowNum_ = 0;
  int startNum_ = 0;
  int targetNum_ = 0;
  float nowTime_ = 0;
  float endTime_ = 0;
  std::string prefixStr_;
  std::string suffixStr_;
  float waitTime_ = 0;
  engine::ObjectRef hideG_;
  bool useTargetNum_ = false;
  std::string written_;
};

struct TypeStringStruct {
  engine::Ref<engine::Label> target{};
  std::string_view sourceStr{};
  float costTime = 0;  // for each character
};

class TypeStringUpdateInput : public BaseUpdateInput {
 public:
  void start(const TypeStringStruct& from);
  void Update(const FrameTimes& times);
  void finish();  // the whole text now

 private:
  engine::Ref<engine::Label> target_;
  float nowTime_ = 0;
  float costTime_ = 0;  // for all
};

}  // namespace game
