#include "app/scenes/widget_scene.h"

#include "app/scenes/panels_only.h"
#include "engine/canvas/text/label.h"
#include "engine/scene/template.h"
#include "framework/text/language_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

// Puts a button into a fixed state, for display.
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

// Shows a text that is not in the tables on the label at `path`, in the current language.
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
        {"path", &TwoWords::path, "the path of the label; empty for this object"},
        {"english", &TwoWords::english, "the English text"},
        {"chinese", &TwoWords::chinese, "the Chinese text"},
    });
    return list;
  }

 private:
  void show() {
    const engine::Object* target = path.empty() ? &object() : object().child(path);
    auto* label = target ? target->get<engine::Label>() : nullptr;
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
    engine::Object& root = widgets->copy(engine.scene, &UIManager::Instance().GetLayout(2)->object());
    bindLanguageToggle(*root.child("Groups/Head/Language")->get<BaseButton>());
  }

 private:
  static void bindLanguageToggle(BaseButton& english) {
    english.setNowState(stateOf(LanguageManager::Instance().languageType()));
    english.OnButtonUpEvent.addForever([&english] {
      const bool isOn = english.nowState() == ButtonStateType::Pressed;
      LanguageManager::Instance().ChangeLanguage(isOn ? LanguageType::SimpleChinese : LanguageType::English);
      english.setNowState(stateOf(LanguageManager::Instance().languageType()));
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
