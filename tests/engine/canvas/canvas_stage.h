// A canvas and its dependencies without a game, for tests and benchmarks. Only one may exist at a time.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/pointers.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/font.h"
#include "engine/input/input.h"
#include "engine/scene/scene.h"

namespace engine {

// A temporary content folder with the game's fonts and the test's own sprites.
class StageContent {
 public:
  StageContent() {
    std::string name = (std::filesystem::temp_directory_path() / "canvasXXXXXX").string();
    folder_ = mkdtemp(name.data());
    std::filesystem::create_directory_symlink(std::filesystem::path(CONTENT_FOLDER) / "builtin",
                                              folder_ / "builtin");
    std::filesystem::create_directories(spriteFolder());
  }
  ~StageContent() { std::filesystem::remove_all(folder_); }
  StageContent(const StageContent&) = delete;
  StageContent& operator=(const StageContent&) = delete;

  const std::filesystem::path& folder() const { return folder_; }

  // Adds a white sprite whose right half is transparent. `notes` is its metadata, as in NAME.json.
  void addSprite(const std::string& name, int width, int height, std::string_view notes = "{}") const {
    Bitmap bitmap;
    bitmap.width = width;
    bitmap.height = height;
    for (int i = 0; i < width * height; ++i)
      bitmap.pixels.insert(bitmap.pixels.end(), {255, 255, 255, std::uint8_t(i % width < width / 2 ? 255 : 0)});
    writePng(spriteFolder() / (name + ".png"), bitmap);
    std::ofstream(spriteFolder() / (name + ".json")) << notes;
  }

 private:
  std::filesystem::path spriteFolder() const { return folder_ / "ui/Assets/GameRes/UI"; }
  std::filesystem::path folder_;
};

struct CanvasStage {
  StageContent content;
  Scene scene;
  Assets assets{content.folder()};
  Fonts fonts{assets};
  Canvas canvas{scene, {.assets = assets, .fonts = fonts}};
  CanvasLayer& layer = canvas.addLayer("Layer", 0);
  Pointers pointers{canvas};
  Input input;

  CanvasStage() { assets.open("ui"); }

  // Adds an element at the centre of `parent`, or of the layer.
  Element& add(std::string name, Vec2 size, Object* parent = nullptr) {
    auto& element = scene.create(std::move(name), parent ? parent : &layer.object()).add<Element>();
    element.setSize(size);
    return element;
  }
  Image& addImage(std::string name, Vec2 size, Object* parent = nullptr) {
    return add(std::move(name), size, parent).object().add<Image>();
  }
  Label& addLabel(std::string_view text, Vec2 size, Object* parent = nullptr) {
    auto& label = add(std::string(text), size, parent).object().add<Label>();
    label.setText(text);
    return label;
  }

  DrawList drawn() {
    DrawList list;
    list.clear({0, 0, 0, 1});
    canvas.draw(list);
    return list;
  }
};

// Sets fields by their names, as a template does.
template <class T>
void setFields(T& part, std::string_view json) {
  const auto document = Document::parse(json, "test");
  Findings findings("test");
  T::fields().read(&part, document->root(), findings);
  findings.logAll();
  part.fieldsChanged();
}

// Returns the rectangle of an unrotated element, in canvas units.
inline Rect rectOf(const Component& part) {
  const auto* element = part.object().get<Element>();
  const Rect rect = element->rect();
  const Vec2 low = element->toCanvas()({rect.x, rect.y}), high = element->toCanvas()({rect.right(), rect.top()});
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
