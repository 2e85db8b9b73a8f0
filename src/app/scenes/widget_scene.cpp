#include "app/scenes/widget_scene.h"

#include "app/scenes/panels_only.h"
#include "engine/canvas/text/label.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

// A state that only this scene gives to a widget.
class ShowState final : public engine::Component {
 public:
  ButtonStateType state = ButtonStateType::Normal;

  void firstFrame() override {
    if (auto* button = object().get<BaseButton>()) button->setNowState(state);
  }
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<ShowState>({
        {"state", &ShowState::state, "the state that is shown"},
    });
    return list;
  }
};

// Words that are no texts of the game, on the label that `path` leads to.
class TwoWords final : public engine::Component {
 public:
  std::string path;
  std::string english;
  std::string chinese;

  void created() override {
    show();
    changed_ = LanguageManager::Instance().refresh.add([this] { show(); });
  }
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<TwoWords>({
        {"path", &TwoWords::path, "where the label is; none: here"},
        {"english", &TwoWords::english, "what it says in English"},
        {"chinese", &TwoWords::chinese, "what it says in Chinese"},
    });
    return list;
  }

 private:
  void show() {
    const engine::Object* place = path.empty() ? &object() : object().child(path);
    auto* label = place ? place->get<engine::Label>() : nullptr;
    const bool isEnglish = LanguageManager::Instance().languageType() == LanguageType::English;
    if (label) label->setText(isEnglish ? english : chinese);
  }
  engine::Registration changed_;
};

class WidgetScene final : public PanelsOnly {
 public:
  WidgetScene(engine::Engine& engine, LanguageType language) : PanelsOnly(engine, language) {
    const auto widgets = engine.templates.find("ui", "Scenes/Widgets");
    if (!widgets) return;
    engine::Object& root = widgets->copy(engine.scene, &ui.GetLayout(2)->object());
    letChoose(*root.child("Groups/Head/Language")->get<BaseButton>());
  }

 private:
  void letChoose(BaseButton& english) {
    english.setNowState(stateOf(languages.languageType()));
    english.OnButtonUpEvent.addForever([this, &english] {
      const bool isOn = english.nowState() == ButtonStateType::Pressed;
      languages.ChangeLanguage(isOn ? LanguageType::SimpleChinese : LanguageType::English);
      english.setNowState(stateOf(languages.languageType()));
    });
  }
  static ButtonStateType stateOf(LanguageType language) {
    return language == LanguageType::English ? ButtonStateType::Pressed : ButtonStateType::Normal;
  }
};

}  // namespace

void addWidgetSceneTypes(engine::ComponentTypes& types) {
  types.add<ShowState>("ShowState");
  types.add<TwoWords>("TwoWords");
}

std::unique_ptr<TestScene> openWidgetScene(engine::Engine& engine, LanguageType language) {
  return std::make_unique<WidgetScene>(engine, language);
}

}  // namespace game
