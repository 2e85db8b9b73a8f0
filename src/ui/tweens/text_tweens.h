// Tweens of text: a counting number and typewriter text. Both run on frame time.
#pragma once

#include <string>
#include <string_view>

#include "ui/tweens/tween_list.h"

namespace engine {
class Label;
}

namespace game {

struct UpdateTextStruct {
  engine::Ref<engine::Label> text{};
  engine::Ref<engine::Label> oldtext{};  // a second label that shows the same text
  int startNum = 0;
  int targetNum = 0;
  float costTime = 0;
  std::string_view prefixStr{};  // if set, a restart adds `startNum` to the number shown
  std::string_view suffixStr{};
  float waitTime = 0;         // the delay at the end before `g` is hidden
  engine::ObjectRef g{};      // activated when the tween starts
  bool useTargetNum = false;  // shows the target number from the start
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
  float costTime = 0;  // seconds per character
};

class TypeStringUpdateInput : public BaseUpdateInput {
 public:
  void start(const TypeStringStruct& from);
  void Update(const FrameTimes& times);
  void finish();  // shows the whole text immediately

 private:
  engine::Ref<engine::Label> target_;
  float nowTime_ = 0;
  float costTime_ = 0;  // seconds for the whole text
};

}  // namespace game
