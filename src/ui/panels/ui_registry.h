// Maps the ids of panels and UI effects to their templates. SO/UISO/uiso.json names each id's template in the "ui"
// bundle: "UI/NAME" for a panel and "UI/SFX/NAME" for an effect. UIManager owns the registry and the instances.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"

namespace engine {
class Assets;
class Template;
class Templates;
}  // namespace engine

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

  const std::map<int, std::string>& names() const { return names_; }  // by id

  // Returns null if there is no such panel. The error is logged only once, because the HUD requests some panels
  // every frame.
  std::shared_ptr<const engine::Template> find(int uiid);

 private:
  engine::Assets& assets_;
  engine::Templates& templates_;
  std::map<int, std::string> names_;
  std::set<int> missing_;
};

}  // namespace game
