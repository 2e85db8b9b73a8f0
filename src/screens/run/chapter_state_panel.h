// The chapter and the level of the run, and a line that fills with its progress towards the boss.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class ChapterStatePanel final : public engine::Component {
 public:
  engine::Ref<engine::Label> ChapterText, LevelText;
  engine::Ref<engine::Image> levelFillImage;

  void UpdateChapterState();  // runs whenever the panel opens, which it does anew for each level

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

}  // namespace game
