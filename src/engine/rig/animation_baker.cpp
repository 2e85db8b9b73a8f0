/*
 * Turns the keys of bones and slots into piecewise linear lines, then samples these at one shared
 * list of times. The constructor does the first half and reports unknown names without stopping.
 * animation() does the second half and moves the result out, so call it once per baker. The values
 * are stored as offsets from the rest pose, which lets Armature add up weighted rows.
 */
#include "engine/rig/animation_baker.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "engine/data/field_type.h"

namespace engine {
namespace {

constexpr float smoothStep = 1.0f / 60;  // the sampling interval for smooth curves, in seconds

}  // namespace

AnimationBaker::AnimationBaker(const ArmatureFile::Animation& file, const ArmatureData& data, Value from,
                               Findings& findings)
    : data_(data), from_(from), findings_(findings) {
  baked_.name = file.name;
  baked_.length = file.length;
  baked_.isLoop = file.loop;
  baked_.hit = file.hit;
  for (const auto& key : file.events) baked_.events.push_back({.time = key.time, .name = key.value});
  for (const auto& [name, keys] : file.bones) {
    if (const int bone = data.bone(name); bone >= 0)
      addBone(bone, keys);
    else
      findings.add(from["bones"][name], "bones", fmt::format("there is no bone \"{}\"", name));
  }
  for (const auto& [name, keys] : file.slots) {
    if (const int slot = data.slot(name); slot >= 0)
      addSlot(slot, keys);
    else
      findings.add(from["slots"][name], "slots", fmt::format("there is no slot \"{}\"", name));
  }
}

void AnimationBaker::addBone(int bone, const ArmatureFile::BoneKeys& keys) {
  const std::size_t first = static_cast<std::size_t>(bone) * ArmatureData::partsOfBone;
  addLine(keys.turn, first + ArmatureData::Rotation, bone, 0, glm::radians(1.0f));
  addLine(keys.x, first + ArmatureData::X, bone, 0, ArmatureData::unit);
  addLine(keys.y, first + ArmatureData::Y, bone, 0, ArmatureData::unit);
  // A scale of 1 changes nothing, so a key of 1.5 is stored as 0.5. Armature::placeBones() adds
  // the 1 again.
  addLine(keys.sx, first + ArmatureData::ScaleX, bone, 1, 1);
  addLine(keys.sy, first + ArmatureData::ScaleY, bone, 1, 1);
}

void AnimationBaker::addSlot(int slot, const ArmatureFile::SlotKeys& keys) {
  const auto at = static_cast<std::size_t>(slot);
  // The channel carries the slot's bone, so a play limited to some bones leaves the alpha of other
  // slots alone.
  addLine(keys.alpha, data_.alphaOf(at), data_.slots[at].bone, 1, 1);
  for (const auto& key : keys.display) {
    const int display = data_.display(key.value);
    if (display < 0 && !key.value.empty())
      findings_.add(from_, "display", fmt::format("there is no display \"{}\"", key.value));
    baked_.switches.push_back({.time = key.time, .slot = slot, .display = display});
  }
}

void AnimationBaker::addLine(const ArmatureFile::Keys& keys, std::size_t part, int bone, float rest, float unit) {
  if (keys.empty()) return;
  // Equal times are allowed and make a jump. Keys out of order drop this line only.
  if (!std::ranges::is_sorted(keys, {}, &ArmatureFile::Key<float>::time))
    return findings_.add(from_, data_.bones[static_cast<std::size_t>(bone)].name,
                         "keys must follow each other in time");
  Line line;
  line.channel = {static_cast<std::uint16_t>(part), static_cast<std::uint16_t>(bone)};
  const auto add = [&](float time, float value) {
    line.times.push_back(std::min(time, baked_.length));
    line.values.push_back((value - rest) * unit);
  };
  for (std::size_t i = 0; i < keys.size(); ++i) {
    const auto& key = keys[i];
    add(key.time, key.value);
    if (i + 1 == keys.size()) break;
    const auto& next = keys[i + 1];
    // Repeats the old value at the next key's time, where the next round adds the new one. A held
    // 1 at time 0 and a 2 at 0.5 give the points (0, 1), (0.5, 1), (0.5, 2).
    if (key.interpolation == ArmatureFile::Interpolation::Hold) add(next.time, key.value);
    if (key.interpolation != ArmatureFile::Interpolation::Smooth || key.value == next.value) continue;
    for (float time = key.time + smoothStep; time < next.time; time += smoothStep) {
      const float t = (time - key.time) / (next.time - key.time);
      // Eases in and out: a quarter of the way in time is 0.0625 * 2.5, about 0.16 of the way in
      // value.
      add(time, std::lerp(key.value, next.value, t * t * (3 - 2 * t)));
    }
  }
  lines_.push_back(std::move(line));
}

float AnimationBaker::Line::at(float time, bool afterJump) const {
  // At a doubled time, lower_bound stops at the first point and gives the value before the jump,
  // while upper_bound passes both and gives the value after it. Beyond the ends, the end values
  // hold.
  const auto next = afterJump ? std::ranges::upper_bound(times, time) : std::ranges::lower_bound(times, time);
  const auto b = static_cast<std::size_t>(next - times.begin());
  if (b == 0) return values.front();
  if (b == times.size()) return values.back();
  const std::size_t a = b - 1;
  return std::lerp(values[a], values[b], (time - times[a]) / (times[b] - times[a]));
}

void AnimationBaker::makeRows() {
  // Starting with 0 and the length guarantees two rows, which Armature::add() needs. The union
  // keeps a doubled time doubled, but lines that jump at the same moment share the pair.
  std::vector<float>& times = baked_.times = {0, baked_.length};
  for (const Line& line : lines_) {
    baked_.channels.push_back(line.channel);
    std::vector<float> joined;
    std::ranges::set_union(times, line.times, std::back_inserter(joined));
    times = std::move(joined);
  }
  for (std::size_t i = 0; i < times.size(); ++i)
    for (const Line& line : lines_) baked_.values.push_back(line.at(times[i], i > 0 && times[i] == times[i - 1]));
}

ArmatureData::Animation AnimationBaker::animation() {
  makeRows();
  // The switches were added slot by slot, whereas Armature::chooseDisplays() lets the last one
  // that is due win.
  std::ranges::stable_sort(baked_.switches, {}, &ArmatureData::Animation::Switch::time);
  return std::move(baked_);
}

}  // namespace engine
