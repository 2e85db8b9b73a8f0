/*
 * Follows JSON text on its way to live objects: Document parses it, Template::build() turns it
 * into a template and notes errors as findings, and copy() makes the objects and components in a
 * scene. Caption and Button supply the fields and operations that the texts name, and Caption also
 * logs its callbacks. The TemplateTest fixture holds the component types, the texts that includes
 * may name and the findings. The last test covers on its own how a path to a member is split.
 */
#include "engine/scene/template.h"

#include <gmock/gmock.h>

#include "engine/data/fields.h"
#include "engine/scene/event.h"
#include "engine/scene/member_name.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

// Shared by the captions of a test; the fixture's constructor empties it, so entries of an earlier
// test cannot leak in.
std::vector<std::string> callLog;

struct Caption : Component {
  std::string text;
  int size = 12;
  int changes = 0;

  void setText(const std::string& to) { text = to; }
  void setSize(int to) { size = to; }
  // The logged text shows that the fields are already set when created() comes.
  void created() override { callLog.push_back("created " + text); }
  void shown() override { callLog.push_back("shown " + text); }
  void fieldsChanged() override { ++changes; }

  static const Fields& fields() {
    static const Fields list = Fields::of<Caption>({
        {"text", &Caption::text, "what it says", {.required = true}},
        {"size", &Caption::size, "the font size", {.min = 1}},
    });
    return list;
  }
  static std::span<const Operation> operations() {
    // The name on the left is what a call in an event writes after the component, as in
    // ":Caption.SetText"; the argument comes from its "text" or "number".
    static constexpr Operation list[] = {{"SetText", call<&Caption::setText>},
                                         {"SetSize", call<&Caption::setSize>}};
    return list;
  }
};

// Has a reference as a single field, in a list and inside a nested record, since paths must be
// resolved in each of these places.
struct Button : Component {
  struct Look {
    Ref<Caption> caption;
    Event chosen;
    static const Fields& fields() {
      static const Fields list =
          Fields::of<Look>({{"caption", &Look::caption, ""}, {"chosen", &Look::chosen, ""}});
      return list;
    }
  };
  Ref<Caption> caption;
  ObjectRef frame;
  std::vector<Ref<Caption>> all;
  std::vector<Look> looks;
  Event pressed;

  static const Fields& fields() {
    static const Fields list = Fields::of<Button>({
        {"caption", &Button::caption, ""},
        {"frame", &Button::frame, ""},
        {"all", &Button::all, ""},
        {"looks", &Button::looks, ""},
        {"pressed", &Button::pressed, ""},
    });
    return list;
  }
};

// Declares no fields, so a key such as "text" is an error here, and it must be passed over when a
// Caption is looked for.
struct Plain : Component {};

struct TemplateTest : testing::Test {
  TemplateTest() {
    types.add<Caption>("Caption");
    types.add<Button>("Button");
    types.add<Plain>("Plain");
    callLog.clear();
  }

  std::shared_ptr<const Template> build(std::string_view text) {
    std::string problem;
    const auto document = Document::parse(text, "main.json", &problem);
    EXPECT_TRUE(document) << problem;
    // Takes the place of a file system: an include is looked up in files by its name, and its
    // document is called that name plus ".json", which findings then show as their location. An
    // unknown name gives null, which leads to the "no such template" finding.
    const auto source = [this](std::string_view name) -> std::shared_ptr<const Document> {
      const auto file = files.find(name);
      return file == files.end() ? nullptr : Document::parse(file->second, file->first + ".json");
    };
    return Template::build(*document, types, source, findings);
  }
  // Builds and copies a template, and expects no findings.
  Object& copy(std::string_view text, Object* parent = nullptr) {
    // The pointer to the template is dropped right after copying, so the objects must get by
    // without the caller holding it.
    Object& made = build(text)->copy(scene, parent);
    EXPECT_EQ(messages(), "");
    return made;
  }
  std::string messages() const {
    std::string all;
    for (const auto& [where, what] : findings.entries()) all += where + ": " + what + "\n";
    return all;
  }

  std::map<std::string, std::string, std::less<>> files;
  ComponentTypes types;
  Findings findings{"main.json"};
  // Declared after types, which it points to, so it is destroyed first.
  Scene scene{&types};
};

TEST_F(TemplateTest, CopiesTheWholeTree) {
  Object& parent = scene.create("parent");
  const auto built = build(R"({"name": "Window", "position": [1, 2, 3], "euler": [0, 90, 0],
      "components": [{"type": "Caption", "text": "title", "size": 20}, {"type": "Plain"}],
      "children": [{"name": "Tip", "active": false, "components": [{"type": "Caption", "text": "tip"}]},
                   {"name": "Body", "scale": [2, 2, 2], "components": [{"type": "Caption", "text": "body"}]}]})");
  EXPECT_EQ(messages(), "");
  EXPECT_TRUE(callLog.empty());
  EXPECT_EQ(built->name(), "Window");
  EXPECT_EQ(built->placement().position, Vec3(1, 2, 3));
  EXPECT_EQ(built->get<Caption>()->size, 20);

  Object& window = built->copy(scene, &parent);
  // The whole tree is created, parents first, before the first caption is shown. The tip is
  // inactive, so it gets created() but not shown().
  EXPECT_THAT(callLog, ElementsAre("created title", "created tip", "created body", "shown title", "shown body"));
  EXPECT_EQ(parent.child("Window"), &window);
  EXPECT_EQ(window.transform.position, Vec3(1, 2, 3));
  EXPECT_NEAR(window.transform.forward().x, 1, 1e-6f);
  EXPECT_EQ(window.child("Body")->transform.scale, Vec3(2, 2, 2));
  EXPECT_FALSE(window.child("Tip")->active());
  EXPECT_EQ(window.get<Caption>()->size, 20);
  // Two fields were set, but fieldsChanged() comes once for the component, not once per field.
  EXPECT_EQ(window.get<Caption>()->changes, 1);
  EXPECT_EQ(window.child("Body")->get<Caption>()->size, 12);
}

TEST_F(TemplateTest, ReferencesAndCallsPointIntoTheSameCopy) {
  // Paths start at the root of the text, and an empty path is the root itself. For a Ref the path
  // names the object and the field's type picks the component: Title has a Plain first, yet its
  // Caption is meant.
  const auto built = build(R"({"name": "Window", "components": [{"type": "Button",
        "caption": "Frame/Title", "frame": "Frame", "all": ["", "Frame/Title"],
        "looks": [{"caption": "Frame/Title", "chosen": [{"call": ":Caption.SetText", "text": "chosen"}]}],
        "pressed": [{"call": "Frame/Title:Caption.SetText", "text": "hello"},
                    {"call": ":Caption.SetSize", "number": 7}]},
      {"type": "Caption", "text": "own"}],
      "children": [{"name": "Frame", "children": [
        {"name": "Title", "components": [{"type": "Plain"}, {"type": "Caption", "text": "title"}]}]}]})");
  ASSERT_EQ(messages(), "");
  // The first copy must stay as it was while events of the second run.
  Object& other = built->copy(scene);
  Object& window = built->copy(scene);
  Caption* title = window.child("Frame/Title")->get<Caption>();
  Button& button = *window.get<Button>();
  EXPECT_EQ(button.caption.get(), title);
  EXPECT_EQ(button.frame.get(), window.child("Frame"));
  EXPECT_THAT(button.all, ElementsAre(Ref(window.get<Caption>()), Ref(title)));
  EXPECT_EQ(button.looks[0].caption.get(), title);

  button.pressed();
  EXPECT_EQ(title->text, "hello");
  EXPECT_EQ(window.get<Caption>()->size, 7);
  button.looks[0].chosen();
  EXPECT_EQ(window.get<Caption>()->text, "chosen");
  EXPECT_EQ(other.child("Frame/Title")->get<Caption>()->text, "title");

  title->object().destroy();
  button.pressed();  // the remaining call still runs
  EXPECT_FALSE(button.caption);
}

TEST_F(TemplateTest, IncludesCanBeOverridden) {
  files["Label"] = R"({"name": "Label", "position": [5, 5, 5],
      "components": [{"type": "Caption", "text": "label"}, {"type": "Button", "caption": "Icon"}],
      "children": [{"name": "Icon", "components": [{"type": "Caption", "text": "icon"}]}]})";
  // An include inside an include: the size set here must still hold when main.json in turn
  // includes Framed.
  files["Framed"] = R"({"name": "Framed", "children": [{"include": "Label", "set": {":Caption.size": 30}}]})";
  // A key in "set" names a field by path, component and member, or an object's own property as in
  // "Icon.active"; the one that starts with // is skipped. A component of a type that the include
  // already has changes that one: the caption gets size 40 and keeps the text "label", so OK ends
  // up with three components, not four.
  Object& window = copy(R"({"name": "Window", "components": [{"type": "Caption", "text": "window"}], "children": [
      {"include": "Label", "name": "OK", "scale": [2, 2, 2],
       "set": {"// a comment": 1, "Icon:Caption.text": "new icon", "Icon.active": false,
               ":Button.pressed": [{"call": ":Caption.SetText", "text": "pressed"}]},
       "components": [{"type": "Caption", "size": 40}, {"type": "Plain"}],
       "children": [{"name": "More"}]},
      {"include": "Framed"}]})");

  Object& ok = *window.child("OK");
  EXPECT_EQ(ok.transform.position, Vec3(5, 5, 5));
  EXPECT_EQ(ok.transform.scale, Vec3(2, 2, 2));
  EXPECT_EQ(ok.components().size(), 3u);
  EXPECT_EQ(ok.get<Caption>()->text, "label");
  EXPECT_EQ(ok.get<Caption>()->size, 40);
  EXPECT_EQ(ok.child("Icon")->get<Caption>()->text, "new icon");
  EXPECT_FALSE(ok.child("Icon")->active());
  EXPECT_TRUE(ok.child("More"));
  // The path was written in Label, so it starts at the included root, here named OK, and not at
  // the window.
  EXPECT_EQ(ok.get<Button>()->caption.get(), ok.child("Icon")->get<Caption>());
  ok.get<Button>()->pressed();  // the path starts at the root of its file, the window
  EXPECT_EQ(window.get<Caption>()->text, "pressed");

  const Caption* nested = window.child("Framed/Label")->get<Caption>();
  EXPECT_EQ(nested->size, 30);
  EXPECT_EQ(nested->text, "label");
}

TEST_F(TemplateTest, AChildWithoutAnIncludeChangesTheIncludedChildOfItsName) {
  files["Window"] = R"({"name": "Window", "children": [
      {"name": "Sheet", "components": [{"type": "Caption", "text": "sheet", "size": 20}]}, {"name": "Nut"}]})";
  // Sheet has no include and so alters the included Sheet. Nut has one, so it is added beside the
  // included Nut, and the two New entries become separate children as well. The button's path
  // leads to Words, which this same text adds further on, so references must be resolved after the
  // children are in place.
  const Object& window = copy(R"({"include": "Window", "components": [{"type": "Button", "frame": "Sheet/Words"}],
      "children": [
        {"name": "Sheet", "components": [{"type": "Caption", "text": "own"}], "children": [{"name": "Words"}]},
        {"include": "Window", "name": "Nut"}, {"name": "New"}, {"name": "New"}]})");
  std::vector<std::string> names;
  for (const Object* child : window.children()) names.push_back(child->name());
  EXPECT_THAT(names, ElementsAre("Sheet", "Nut", "Nut", "New", "New"));
  const auto& sheet = *window.child("Sheet")->get<Caption>();
  EXPECT_EQ(sheet.text, "own");
  EXPECT_EQ(sheet.size, 20);
  EXPECT_EQ(window.get<Button>()->frame.get(), window.child("Sheet/Words"));
}

// Each error gives a finding, and the rest of the template is still built.
TEST_F(TemplateTest, ErrorsAreFindingsWithTheirLocation) {
  // The unknown "txt" sits on the second line, which a case below expects in the location. Cases
  // that include Broken for another error get this finding besides their own.
  files["Broken"] = R"({"name": "Broken",
      "components": [{"type": "Caption", "txt": "unknown field", "text": ""}]})";
  // Would go on without end; the build must stop when "Self" comes up inside itself and report it
  // there.
  files["Self"] = R"({"children": [{"include": "Self"}]})";
  const struct {
    // where and what are looked for separately in the messages; an empty where matches whatever
    // the location is.
    std::string text, where, what;
  } cases[] = {
      {R"({"components": [{"type": "Capton"}]})", "main.json:1", "there is no component \"Capton\""},
      {R"({"components": [{"text": "no type"}]})", "main.json:1", "there is no component"},
      {R"({"name": "A", "components": [{"type": "Caption"}]})", "A:Caption: text", "is missing"},
      {R"({"components": [{"type": "Plain", "text": "x"}]})", "text", "no field"},
      {R"({"name": "A", "children": [{"name": "B", "components":
          [{"type": "Caption", "text": 5}]}]})",
       "main.json:2: A/B:Caption: text", "needs text"},
      {R"({"components": [{"type": "Button", "caption": "Frame"}]})", "caption", "no object \"Frame\""},
      {R"({"components": [{"type": "Button", "caption": ""}]})", "caption", "no component of the kind"},
      {R"({"components": [{"type": "Button", "all": [3]}]})", "all[0]", "needs path of an object"},
      {R"({"components": [{"type": "Button", "pressed": [{"call": "X:Caption.Set"}]}]})", "pressed[0].call",
       "no object \"X\""},
      {R"({"components": [{"type": "Button", "pressed": [{"call": ":Caption.Set"}]}]})", "",
       "no component Caption"},
      {R"({"components": [{"type": "Button", "pressed": [{"call": ":Button.Set"}]}]})", "", "no operation Set"},
      {R"({"components": [{"type": "Button", "pressed": [{"call": "Set"}]}]})", "",
       "is no path:Component.Operation"},
      {R"({"components": [{"type": "Button", "pressed": [{}]}]})", "", "is no path:Component.Operation"},
      {R"({"positon": [1, 2, 3]})", "main.json:1: positon", "no field"},
      {R"({"position": [1, 2]})", "position", "needs 3 entries"},
      {R"({"children": {"name": "x"}})", "children", "needs a list"},
      {R"({"children": [7]})", "main.json:1: children", "needs records"},
      {R"([])", "main.json:1", "needs a record"},
      {R"({"set": {":Caption.text": "x"}})", "set", "include only"},
      {R"({"include": "None"})", "include", "no such template: \"None\""},
      {R"({"include": 5})", "include", "no such template"},
      {R"({"include": "Self"})", "Self.json:1", "would include itself: \"Self\""},
      {R"({"include": "Broken"})", "Broken.json:2: Broken:Caption: txt", "no field"},
      {R"({"include": "Broken", "set": {"Icon:Caption.text": "x"}})", "Icon:Caption.text", "no such field"},
      {R"({"include": "Broken", "set": {":Caption.tex": "x"}})", "tex", "no field"},
      {R"({"include": "Broken", "set": {":Caption.size": 0}})", "main.json:1: Broken:Caption: size", "below 1"},
      {R"({"include": "Broken", "components": [{"type": "Caption", "siz": 1}]})", "siz", "no field"},
  };
  for (const auto& [text, where, what] : cases) {
    // Starts afresh, as findings would otherwise pile up from case to case.
    findings = Findings("main.json");
    build(text)->copy(scene);
    EXPECT_THAT(messages(), AllOf(HasSubstr(where), HasSubstr(what))) << text;
  }
}

TEST(MemberName, HasUpToThreeParts) {
  // The last colon ends the path and the last dot the component, so object names may contain both:
  // "v1.2/3:30:Text.color" gives "v1.2/3:30", "Text" and "color". A text without a dot, or with a
  // colon but no component after it, gives three empty parts.
  const struct {
    std::string_view text, path, component, member;
  } cases[] = {
      {"Frame/Title:Text.color", "Frame/Title", "Text", "color"},
      {":Text.color", "", "Text", "color"},
      {"Frame.active", "Frame", "", "active"},
      {".active", "", "", "active"},
      {"v1.2/3:30:Text.color", "v1.2/3:30", "Text", "color"},
      {"Frame", "", "", ""},
      {"Frame:.color", "", "", ""},
      {"", "", "", ""},
  };
  for (const auto& [text, path, component, member] : cases) {
    const MemberName name = MemberName::parse(text);
    EXPECT_EQ(name.path, path) << text;
    EXPECT_EQ(name.component, component) << text;
    EXPECT_EQ(name.member, member) << text;
  }
}

}  // namespace
}  // namespace engine
