// A sibling of a Label that adds a localised text by id and a localised font by FontType (see ui_texts.h), a list
// of colours to choose from, and pointer events. Code sets any other text or colour directly on the Label.
#pragma once

#include <string>
#include <vector>

#include "engine/canvas/pointer_target.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/event.h"
#include "framework/text/language_so.h"
#include "ui/lists/drag_to_list.h"
#include "ui/panels/event_args.h"

namespace game {

enum class BaseTextActionEnum { PlaySound };

// One configured action of a text.
struct BaseTextEvent : ConfiguredAction<BaseTextActionEnum, BaseTextActionEnum::PlaySound> {
  void Invoke() const;
};

class BaseText final : public engine::PointerTarget {
 public:
  int ID = 0;  // its row in ResUIText
  game::FontType FontType = game::FontType::CommonBold;
  bool readText = false;
  bool readFont = false;
  std::string prefixStr;  // the prefix and suffix surround the localised text
  std::string suffixStr;
  std::vector<engine::Color> ColorList;

  bool ReceiveRay = false;  // it receives pointer events; read in created()
  std::vector<BaseTextEvent> buttonDownEventlist;
  std::vector<BaseTextEvent> buttonUpEventlist;
  engine::Event OnButtonDownEvent;
  engine::Event OnButtonUpEvent;  // fired wherever the pointer is released
  engine::Callbacks<const engine::Pointer&> PointUpEvent;
  engine::Callbacks<const engine::Pointer&> OnBeginDragEvent;
  engine::Callbacks<const engine::Pointer&> OnDragEvent;
  engine::Callbacks<const engine::Pointer&> OnEndDragEvent;

  engine::Label& label() const;
  void SetColor(int index);  // takes an index into ColorList; ignores an invalid one
  void PlaySound(std::string_view name);

  // These return the index of the link or character under a pointer, or -1. Character indices are the Label's.
  int GetClickLinkIndex(const engine::Pointer& pointer) const;
  int GetClickCharIndex(const engine::Pointer& pointer) const;
  int GetClickLinkNearCharIndex(const engine::Pointer& pointer) const;
  float GetCharPosY(int index) const { return label().topOf(index); }

  void created() override;
  bool pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void beginDrag(const engine::Pointer& pointer) override;
  void drag(const engine::Pointer& pointer) override;
  void endDrag(const engine::Pointer& pointer) override;
  void pointerLost() override { list_.end(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  int find(const engine::Pointer& pointer, int (engine::Label::*at)(engine::Vec2) const) const;

  mutable engine::Label* label_ = nullptr;  // looked up on first use, which may be before created()
  DragToList list_;
};

}  // namespace game

template <>
struct engine::EnumNames<game::BaseTextActionEnum> {
  static constexpr std::string_view names[] = {"PlaySound"};
};
