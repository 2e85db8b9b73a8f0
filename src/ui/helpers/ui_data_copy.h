// Makes one object look like another: whenever its own object is shown, and in every frame if `isUpdate` is set.
// It copies only what its flags name.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class UIDataCopy final : public engine::Component {
 public:
  engine::ObjectRef Master;   // the other object
  bool CopyToMaster = false;  // copies from this object to the other, and not the other way round
  bool CopyScale = false;
  bool CopyImage = false;  // the sprite
  bool CopyColor = false;
  bool CopyRectTransform = false;  // the position
  bool CopyText = false;
  bool CopyActive = false;  // activates or hides the target, as CopyActivebool says
  bool CopyActivebool = false;
  bool isUpdate = false;

  void CopyData();
  void CopyData(const engine::Object& from, engine::Object& to) const;

  void shown() override { CopyData(); }
  void frame() override;
  static const engine::Fields& fields();
};

}  // namespace game
