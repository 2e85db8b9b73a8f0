/*
 * Copies selected properties between this object and its Master. The CopyData() without arguments
 * checks the Master and chooses the direction, and the other overload applies the flags one by one
 * to any two objects. Being shown always triggers a copy, while frame() does so only on request.
 */
#include "ui/helpers/ui_data_copy.h"

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/object.h"

namespace game {
namespace {

void copyPlace(const UIDataCopy& flags, const engine::Object& from, engine::Object& to) {
  const auto* source = from.get<engine::Element>();
  auto* target = to.get<engine::Element>();
  // Canvas values are used only if both objects have an Element. Otherwise both sides use their
  // plain transforms, so the two kinds of coordinates are never mixed.
  if (source && target) {
    if (flags.CopyScale) target->setScale(source->scale());
    if (flags.CopyRectTransform) target->setPosition(source->position());
  } else {
    if (flags.CopyScale) to.transform.scale = from.transform.scale;
    if (flags.CopyRectTransform) to.transform.position = from.transform.position;
  }
}

void copyColor(const engine::Object& from, engine::Object& to) {
  const auto* image = from.get<engine::Image>();
  engine::Graphic* target = to.get<engine::Image>();
  if (!target) target = to.get<engine::Label>();
  // The colour comes only from an Image. A source without one, even if it has a Label, gives the
  // target Color(1). On the target an Image takes precedence over a Label.
  if (target) target->setColor(image ? image->color() : engine::Color(1));
}

}  // namespace

void UIDataCopy::frame() {
  // Testing the Master here keeps CopyData() from logging its warning in every frame.
  if (isUpdate && Master) CopyData();
}

void UIDataCopy::CopyData() {
  if (!Master) return engine::logWarning("UIDataCopy.数据传递脚本没有设置目标 [{}]", object().name());
  CopyToMaster ? CopyData(object(), *Master.get()) : CopyData(*Master.get(), object());
}

void UIDataCopy::CopyData(const engine::Object& from, engine::Object& to) const {
  copyPlace(*this, from, to);
  if (CopyImage)
    if (auto* target = to.get<engine::Image>()) {
      const auto* source = from.get<engine::Image>();
      // A source without an Image empties the target's sprite, whereas the text below is left
      // alone if either Label is absent.
      target->setSprite(source ? std::string_view(source->sprite()) : std::string_view());
    }
  if (CopyText) {
    const auto* source = from.get<engine::Label>();
    auto* target = to.get<engine::Label>();
    if (source && target) target->setText(source->text());
  }
  if (CopyColor) copyColor(from, to);
  // The target follows CopyActivebool, not whether the source is active.
  if (CopyActive) to.setActive(CopyActivebool);
}

const engine::Fields& UIDataCopy::fields() {
  using U = UIDataCopy;
  static const engine::Fields list = engine::Fields::of<U>({
      {"Master", &U::Master, "the object that it copies from"},
      {"CopyToMaster", &U::CopyToMaster, "it copies to the Master instead"},
      {"CopyScale", &U::CopyScale, "copies the scale"},
      {"CopyImage", &U::CopyImage, "copies the sprite"},
      {"CopyColor", &U::CopyColor, "copies the image's colour, to an image or a text"},
      {"CopyRectTransform", &U::CopyRectTransform, "copies the position; both need the same anchors"},
      {"CopyText", &U::CopyText, "copies the text"},
      {"CopyActive", &U::CopyActive, "shows or hides the target, as CopyActivebool says"},
      {"CopyActivebool", &U::CopyActivebool, "whether CopyActive shows it"},
      {"isUpdate", &U::isUpdate, "it copies in every frame, and not only when it is shown"},
  });
  return list;
}

}  // namespace game
