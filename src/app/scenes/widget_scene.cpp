#include "app/scenes/widget_scene.h"

#include "engine/canvas/label.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "framework/language_manager.h"
#include "framework/tables/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "ui/base_button.h"
#include "ui/types.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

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

class WidgetScene final : public TestScene {
 public:
  WidgetScene(engine::Engine& engine, LanguageType language)
      : timer_(*engine.clock),
        resources_(engine.assets, engine.random),
        languages_(language),
        audio_(engine.assets, *engine.mixer),
        ui_(engine) {
    addUiTypes(engine.types);
    engine.types.add<ShowState>("ShowState");
    engine.types.add<TwoWords>("TwoWords");
    resources_.SOLoader.Init();
    for (const std::string_view bundle : {"ui", "audio"}) engine.assets.open(bundle);
    languages_.InitUI(engine.assets);
    const auto widgets = engine.templates.find("ui", "Scenes/Widgets");
    if (!widgets) return;
    engine::Object& root = widgets->copy(engine.scene, &ui_.GetLayout(2)->object());
    letChoose(*root.child("Groups/Head/Language")->get<BaseButton>());
  }

  void frame() override { timer_.Update(); }

 private:
  void letChoose(BaseButton& english) {
    english.setNowState(stateOf(languages_.languageType()));
    english.OnButtonUpEvent.addForever([this, &english] {
      const bool isOn = english.nowState() == ButtonStateType::Pressed;
      languages_.ChangeLanguage(isOn ? LanguageType::SimpleChinese : LanguageType::English);
      english.setNowState(stateOf(languages_.languageType()));
    });
  }
  static ButtonStateType stateOf(LanguageType language) {
    return language == LanguageType::English ? ButtonStateType::Pressed : ButtonStateType::Normal;
  }

  EventSystem events_;
  Timer timer_;
  ResourcesManager resources_;
  LanguageManager languages_;
  AudioManager audio_;
  UITexts texts_;
  UIManager ui_;
};

}  // namespace

std::unique_ptr<TestScene> openWidgetScene(engine::Engine& engine, LanguageType language) {
  return std::make_unique<WidgetScene>(engine, language);
}

}  // namespace game
