// Fuzzes templates with includes, references, bound calls and clips. Whatever is built must be safe to play.
#include "engine/clips/clip_player.h"
#include "engine/clips/types.h"
#include "engine/data/fields.h"
#include "engine/scene/event.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "fuzz/fuzz.h"

namespace engine {
namespace {

// A component with fields of many kinds, through which a template can reach the field readers,
// references and events. Its operations act on other objects: End destroys the target and Toggle
// switches it on or off. Both test the reference first, because a template may leave it empty.
struct Piece : Component {
  std::string text;
  Color color;
  Vec2 size{0, 0};
  Curve curve;
  ObjectRef target;
  std::vector<Ref<Piece>> others;
  Event pressed;

  void setText(const std::string& to) { text = to; }
  void end() {
    if (target) target->destroy();
  }
  void toggle(int on) {
    if (target) target->setActive(on != 0);
  }

  static const Fields& fields() {
    static const Fields list = Fields::of<Piece>({{"text", &Piece::text, ""},
                                                  {"color", &Piece::color, ""},
                                                  {"size", &Piece::size, ""},
                                                  {"curve", &Piece::curve, ""},
                                                  {"target", &Piece::target, ""},
                                                  {"others", &Piece::others, ""},
                                                  {"pressed", &Piece::pressed, ""}});
    return list;
  }
  // The array is static, so the returned span stays valid after the call.
  static std::span<const Operation> operations() {
    static constexpr Operation list[] = {
        {"SetText", call<&Piece::setText>}, {"End", call<&Piece::end>}, {"Toggle", call<&Piece::toggle>}};
    return list;
  }
};

// The template that inputs can include by the name Label. Its child gives overrides such as
// Icon:Piece.text something to hit.
const std::string label = R"({"name": "Label", "components": [{"type": "Piece", "text": "label"}],
"children": [{"name": "Icon", "components": [{"type": "Piece", "others": [""]}]}]})";

// Plays each clip of each player for one frame of 0.25 s, then fires each pressed event. The
// pointers are collected beforehand and used after a clip or event may have called End, so this
// relies on destroyed objects keeping their memory until scene.free() at the end.
void playAll(Object& top) {
  Scene& scene = top.scene();
  std::vector<ClipPlayer*> players;
  std::vector<Piece*> pieces;
  top.collect(players);
  top.collect(pieces);
  for (ClipPlayer* player : players)
    for (const Clip& clip : player->clips) {
      player->play(clip.name);
      scene.frame(0.25f);
      scene.animate();
    }
  for (Piece* piece : pieces) piece->pressed();
  scene.lateFrame();
  scene.free();
}

}  // namespace
}  // namespace engine

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  std::string problem;
  const auto document = Document::parse(text, "input", &problem);
  if (!document) return 0;

  // Declared before the scene, which keeps a pointer to it and so must be destroyed first.
  ComponentTypes types;
  types.add<Piece>("Piece");
  addClipTypes(types);
  // Self returns the input document, so a template can include itself, and building has to stop
  // such a recursion. Names other than these two give null, like a missing file.
  const auto source = [&](std::string_view name) {
    return name == "Label" ? Document::parse(label, "Label") : name == "Self" ? document : nullptr;
  };
  Findings findings("input");
  const auto built = Template::build(*document, types, source, findings);
  Scene scene(&types);
  playAll(built->copy(scene));
  // Copies the template again after the first copy has played and perhaps destroyed parts of
  // itself; the template must not have been affected.
  built->copy(scene);
  return 0;
}

// The first seed combines the features: pressing sets a text in Frame/OK, switches Frame off,
// plays Close, whose event calls End, and then calls End directly, so Frame can be destroyed
// twice. The second seed includes itself through Self and replaces the event of an included label.
std::vector<std::string> seedInputs() {
  return {
      R"({"name": "Window", "position": [1, 2, 3], "euler": [0, 90, 0], "components": [
{"type": "Piece", "text": "title", "color": "#FF8800", "size": [1, 2], "target": "Frame", "others": ["", "Frame/OK"],
 "pressed": [{"call": "Frame/OK:Piece.SetText", "text": "hello"}, {"call": ":Piece.Toggle", "number": 0},
  {"call": ":ClipPlayer.Play", "text": "Close"}, {"call": ":Piece.End"}]},
{"type": "ClipPlayer", "speed": 1, "clips": [{"name": "Open", "length": 0.5, "loop": true, "tracks": [
  {"target": "Frame/OK:Piece.color", "curves": [[[0, 0], [0.5, 1]], [], [], []]},
  {"target": "Frame.active", "curves": [[[0, 1], [0.2, 0]]]}],
  "events": [{"at": 0.5, "call": "SetText", "text": "open"}, {"call": "Play", "text": "Close"}]},
 {"name": "Close", "events": [{"call": "End"}]}]}],
"children": [{"name": "Frame", "active": true, "scale": [2, 2, 2], "children": [
{"include": "Label", "name": "OK", "set": {"Icon:Piece.text": "new", "Icon.active": false}}]}]})",
      R"({"include": "Label", "components": [{"type": "Piece", "target": "Icon"}], "children": [{"include": "Self"},
{"include": "Label", "set": {":Piece.pressed": [{"call": ":Piece.End"}]}}]})",
  };
}
