/*
 * Turns a parsed armature file into the shared ArmatureData: names become indices, lengths become
 * world units, degrees become radians, and keys are baked by AnimationBaker. The steps have a
 * fixed order: the page must be set before the displays are built, slots look up bones and
 * displays, and the baker is handed the data once all of these are in place. A wrong name doesn't
 * stop the build; it is added to the findings and replaced by a fallback index.
 */
#include "engine/rig/armature_data.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/data/field_type.h"
#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/rig/animation_baker.h"
#include "engine/rig/armature_file.h"

namespace engine {
namespace {

// Joined with the page's name and ".png": "Rigs/acorn_page" is loaded from
// "Assets/GameRes/Rigs/acorn_page.png".
constexpr std::string_view pageFolder = "Assets/GameRes/";

template <class T>
int lastOf(const std::vector<T>& all, std::string_view name) {
  // Searching from the back lets the last duplicate win. If 3 entries match at index 1, `rend -
  // found` is 2 and the result 1. Without a match it is 0 and the result -1.
  const auto found = std::ranges::find(all.rbegin(), all.rend(), name, &T::name);
  return static_cast<int>(all.rend() - found) - 1;
}

class Builder {
 public:
  // Keeps the raw value besides the structs read from it, because findings are reported against
  // the entry in the file, such as `from_["bones"][i]`.
  Builder(Value from, ArmatureData& data, Findings& findings) : from_(from), data_(data), findings_(findings) {
    ArmatureFile::fields().read(&file_, from, findings);
  }

  void build() {
    addBones();
    addDisplays();
    addSlots();
    for (std::size_t i = 0; i < file_.animations.size(); ++i)
      data_.animations.push_back(
          AnimationBaker(file_.animations[i], data_, from_["animations"][i], findings_).animation());
    // Without a "center" the lookup gives -1, which becomes 0. That bone exists, because
    // addBones() leaves at least one.
    data_.middle = std::max(data_.bone("center"), 0);
    data_.width = widthAtRest();
  }

 private:
  void addBones() {
    // Index 0 is the fallback for slots and for `middle`, so there must be a bone even if the file
    // lists none.
    if (file_.bones.empty()) file_.bones.emplace_back().name = "root";
    if (file_.bones.size() > maxBones) {
      findings_.add(from_, "bones", fmt::format("are more than {}", maxBones));
      // A BoneSet has no bits for further bones. Slots that name a dropped bone are reported later
      // and go to bone 0.
      file_.bones.resize(maxBones);
    }
    for (std::size_t i = 0; i < file_.bones.size(); ++i) {
      const ArmatureFile::Bone& bone = file_.bones[i];
      // Only the bones added so far are searched, so a parent that is listed later is reported and
      // this bone gets no parent. Parents thus always have the smaller index, which lets
      // widthAtRest() and withChildren() finish in a single pass.
      const int parent = data_.bone(bone.parent);
      if (parent < 0 && !bone.parent.empty()) miss(from_["bones"][i], "parent", bone.parent);
      data_.bones.push_back({.name = bone.name,
                             .parent = parent,
                             .at = bone.at * ArmatureData::unit,
                             .rotation = glm::radians(bone.turn),
                             .scale = bone.scale});
    }
  }

  void addDisplays() {
    const Vec2 page = data_.page ? Vec2(data_.page->width, data_.page->height) : Vec2(1);
    for (const ArmatureFile::Display& display : file_.displays) {
      // World units per pixel. With 2 pixels per unit this is 0.005, so a sprite 210 pixels wide
      // measures 1.05.
      const float size = ArmatureData::unit / display.pixels;
      const auto [left, top, width, height] =
          std::tuple(display.rect.x, display.rect.y, display.rect.z, display.rect.w);
      // The file measures down from the top, while both rectangles here start at the bottom. With
      // a pivot 20 pixels below the top of a sprite 180 high, at 0.005 per pixel, the bottom is at
      // -0.8 and the top at 0.1 from the joint.
      data_.displays.push_back(
          {.name = display.name,
           .rect = {-display.pivot.x * size, (display.pivot.y - height) * size, width * size, height * size},
           .uv = {left / page.x, 1 - (top + height) / page.y, width / page.x, height / page.y}});
      if (data_.page && data_.page->isDrawn) addOutlines(data_.displays.back());
    }
  }

  void addOutlines(ArmatureData::Display& display) {
    constexpr std::uint8_t seen = 3, solid = 110;  // alpha thresholds; no edge light is drawn below `solid`
    display.outline = outlineOf(*data_.page, display.uv, seen);
    display.body = outlineOf(*data_.page, display.uv, solid);
  }

  void addSlots() {
    for (std::size_t i = 0; i < file_.slots.size(); ++i) {
      const ArmatureFile::Slot& slot = file_.slots[i];
      const int bone = data_.bone(slot.bone), display = data_.display(slot.display);
      if (bone < 0) miss(from_["slots"][i], "bone", slot.bone);
      if (display < 0 && !slot.display.empty()) miss(from_["slots"][i], "display", slot.display);
      // A slot with a wrong name is kept, on bone 0 or empty, so that slot indices and the drawing
      // order still match the file.
      data_.slots.push_back({.name = slot.name, .bone = std::max(bone, 0), .display = display});
    }
  }

  void miss(Value at, std::string_view field, const std::string& name) {
    findings_.add(at, field, fmt::format("there is no \"{}\"", name));
  }

  // Ignores bone rotations, because the width is only used to size the shadow.
  float widthAtRest() const {
    // Filled parent first, so each bone adds its own x to a finished sum. Scales are ignored as
    // well.
    std::vector<float> positions;
    positions.reserve(data_.bones.size());
    for (const ArmatureData::Bone& bone : data_.bones)
      positions.push_back(bone.at.x + (bone.parent < 0 ? 0 : positions[static_cast<std::size_t>(bone.parent)]));
    // Both start at 0, so the armature's origin always counts: sprites from 0.2 to 0.5 give a
    // width of 0.5, not 0.3.
    float left = 0, right = 0;
    for (const ArmatureData::Slot& slot : data_.slots) {
      if (slot.display < 0) continue;
      const Rect& rect = data_.displays[static_cast<std::size_t>(slot.display)].rect;
      const float at = positions[static_cast<std::size_t>(slot.bone)];
      left = std::min(left, at + rect.x);
      right = std::max(right, at + rect.right());
    }
    return right - left;
  }

  Value from_;
  ArmatureData& data_;
  Findings& findings_;
  ArmatureFile file_;
};

}  // namespace

int ArmatureData::bone(std::string_view name) const { return lastOf(bones, name); }
int ArmatureData::slot(std::string_view name) const { return lastOf(slots, name); }
int ArmatureData::display(std::string_view name) const { return lastOf(displays, name); }
int ArmatureData::animation(std::string_view name) const { return lastOf(animations, name); }

// The set includes the bone itself and its descendants at any depth. With the parents -1, 0, 1, 0,
// bone 1 gives bits 1 and 2, which is 6. A failed lookup (-1) gives the empty set.
BoneSet ArmatureData::withChildren(int bone) const {
  if (bone < 0) return 0;
  BoneSet set = BoneSet{1} << bone;
  for (std::size_t i = 0; i < bones.size(); ++i)
    if (bones[i].parent >= 0 && (set >> bones[i].parent & 1)) set |= BoneSet{1} << i;
  return set;
}

std::shared_ptr<const ArmatureData> ArmatureData::build(Value from, std::shared_ptr<const Bitmap> page,
                                                        Findings& findings) {
  auto data = std::make_shared<ArmatureData>();
  data->page = std::move(page);
  Builder(from, *data, findings).build();
  return data;
}

std::shared_ptr<const ArmatureData> ArmatureData::build(const Document& file, Assets& assets,
                                                        std::string_view bundle, Findings& findings) {
  const Value page = file.root()["page"];
  auto bitmap = assets.load<Bitmap>(bundle, fmt::format("{}{}.png", pageFolder, page.text()));
  // Only a page that is named but can't be loaded is reported. The build continues with a null
  // page either way.
  if (page && !bitmap) findings.add(page, "page", fmt::format("there is no texture \"{}\"", page.text()));
  return build(file.root(), std::move(bitmap), findings);
}

std::shared_ptr<const ArmatureData> AssetKind<ArmatureData>::load(std::string_view bytes,
                                                                  const AssetSource& from) {
  const auto file = Document::parse(bytes, from.file());
  if (!file) return nullptr;
  Findings findings(from.file());
  auto data = ArmatureData::build(*file, from.assets, from.bundle, findings);
  findings.logAll();
  return data;
}

}  // namespace engine
