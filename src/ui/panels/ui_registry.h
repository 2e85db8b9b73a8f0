// Which panels and effects there are: the list in SO/UISO/uiso.json gives each id its template in the bundle "ui",
// "UI/NAME" for a panel and "UI/SFX/NAME" for an effect. Owned by UIManager, which keeps the copies.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/data/fields.h"
#include "engine/scene/templates.h"

namespace game {

struct UIData {
  int id = -1;
  std::string UIname;
  static const engine::Fields& fields();
};

struct UISO {
  static constexpr std::string_view path = "SO/UISO/uiso.json";
  std::vector<UIData> UIDatas;
  static const engine::Fields& fields();
};

class UIRegistry {
 public:
  UIRegistry(engine::Assets& assets, engine::Templates& templates);

  static bool isEffect(int uiid) { return uiid > 9999; }

  // None when there is no such panel, which is said once: the HUD asks for some panels in every frame.
  std::shared_ptr<const engine::Template> find(int uiid);

 private:
  engine::Assets& assets_;
  engine::Templates& templates_;
  std::map<int, std::string> names_;
  std::set<int> missing_;
};

}  // namespace game
