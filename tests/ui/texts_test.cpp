/*
 * Checks how text and image widgets take their content from the language tables and their
 * components. Applying a language refreshes the labels that already exist, and widgets added later
 * read the current language as they are created. The remaining tests cover lookups that fail,
 * pointer events on text, and colors chosen by index from a widget's own list.
 */
#include <gmock/gmock.h>

#include "engine/canvas/image.h"
#include "engine/engine.h"
#include "framework/text/language_manager.h"
#include "support/widget_stage.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_image.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

using testing::HasSubstr;

// Text 19 is the name of the attack attribute in both languages.
const std::string textWidget =
    R"({"components": [{"type": "Element", "size": [400, 100]}, {"type": "Label", "text": "as authored"},
  {"type": "BaseText", "ID": 19, "readText": true, "prefixStr": "<", "suffixStr": ">", "FontType": "TitleBold", "readFont": true}]})";

TEST(UITextsTest, TextsFollowTheLanguage) {
  WidgetStage stage({.loadUpTo = 0.5f});  // The next step would apply the language.
  const auto& early = stage.add(textWidget).get<BaseText>()->label();
  EXPECT_EQ(early.text(), "as authored") << "until the language is applied";
  EXPECT_THAT(stage.texts.GetUIText(5), HasSubstr("UIText5不存在"));

  // The first label was created before this call and must be refreshed by it. `late` is created
  // afterwards and gets its text without a refresh.
  stage.languages.InitUI(stage.engine.assets);
  EXPECT_EQ(early.text(), "<攻击力>");
  const auto& late = stage.add(textWidget).get<BaseText>()->label();
  EXPECT_EQ(late.text(), "<攻击力>");
  engine::Object& gone = stage.add(textWidget);
  const auto& ended = gone.get<BaseText>()->label();
  gone.destroy();
  stage.languages.ChangeLanguage(LanguageType::English);
  EXPECT_EQ(early.text(), "<Attack>");
  EXPECT_EQ(late.text(), "<Attack>");
  EXPECT_EQ(ended.text(), "<攻击力>") << "a destroyed widget is not refreshed";
  EXPECT_TRUE(stage.log.lines().empty());
}

TEST(UITextsTest, AMissingTextKeepsTheLabelAndAMissingSpriteIsLogged) {
  WidgetStage stage;
  stage.languages.InitUI(stage.engine.assets);
  std::string lost = textWidget;
  // The first "19" in the text is the ID, so this changes nothing else.
  lost.replace(lost.find("19"), 2, "-7");
  EXPECT_EQ(stage.add(lost).get<BaseText>()->label().text(), "as authored");
  // A widget with an unknown ID stays silent and keeps its label, whereas the direct image lookup
  // below returns an empty string and logs.
  EXPECT_TRUE(stage.log.lines().empty());
  EXPECT_EQ(stage.texts.GetUIImage(-7), "");
  EXPECT_TRUE(stage.log.contains("UIImage-7不存在"));
}

TEST(UITextsTest, EveryAttributeHasAName) {
  WidgetStage stage;
  for (const LanguageType language : {LanguageType::SimpleChinese, LanguageType::English}) {
    stage.languages.InitUI(stage.engine.assets);
    stage.languages.ChangeLanguage(language);
    for (const int attribute : {1, 2, 3, 4, 5, 6, 7, 8, 9, 40, 41, 42, 43, 44, 45, 50, 51, 52, 53, 54, 55})
      EXPECT_THAT(stage.texts.GetPlayerAttr(attribute), testing::Not(HasSubstr("UIText"))) << attribute;
    EXPECT_EQ(stage.texts.GetPlayerAttr(43), stage.texts.GetUIText(75));
    // Numbers between the listed groups are not attributes and give an empty name.
    EXPECT_EQ(stage.texts.GetPlayerAttr(10), "");
  }
}

TEST(BaseTextTest, GetsPointerEventsOnlyWithReceiveRay) {
  for (const bool receives : {true, false}) {
    WidgetStage stage;
    engine::Object& object = stage.add(std::string(R"({"components": [{"type": "Element", "size": [400, 100]},
        {"type": "Label", "text": "no <link>word</link>", "fontSize": 80}, {"type": "BaseText", "ReceiveRay": )") +
                                       (receives ? "true}]}" : "false}]}"));
    auto& widget = *object.get<BaseText>();
    std::string heard;
    widget.OnButtonDownEvent.addForever([&] { heard += "down "; });
    widget.OnButtonUpEvent.addForever([&] { heard += "up "; });
    int link = -1;
    // Comes after the plain up event and carries the pointer, which is needed to find the link
    // under it.
    widget.PointUpEvent.addForever([&](const engine::Pointer& pointer) {
      heard += "with data ";
      link = widget.GetClickLinkIndex(pointer);
    });
    // The point at 70 % of the width lies on "link", the first link of the text, hence index 0.
    // Without ReceiveRay no handler runs and `link` keeps its -1.
    stage.play(engine::InputScript().press(stage.pointOn(object, {0.7f, 0.5f})).wait(2).release());
    EXPECT_EQ(heard, receives ? "down up with data " : "");
    EXPECT_EQ(link, receives ? 0 : -1);
  }
}

TEST(BaseImageTest, SetColorRGBKeepsTheAlphaAndItIsNeverTouchable) {
  WidgetStage stage;
  engine::Object& object =
      stage.add(R"({"components": [{"type": "Element"}, {"type": "Image", "touchable": true, "color": "#ffffff80"},
    {"type": "BaseImage", "colors": ["#ff0000", "#00ff00"]}]})");
  auto& widget = *object.get<BaseImage>();
  // The authored alpha is 0x80, about 0.5, so it differs from the 1 that SetColor brings along
  // with its list entry.
  const float alpha = widget.image().color().a;
  widget.SetColorRGB(1);
  EXPECT_EQ(widget.image().color(), (engine::Color{0, 1, 0, alpha}));
  widget.SetColor(0);
  EXPECT_EQ(widget.image().color(), (engine::Color{1, 0, 0, 1}));
  // The list has two colors, so 2 and -1 are both out of range and must leave the color as it was.
  widget.SetColor(2);
  widget.SetColorRGB(-1);
  EXPECT_EQ(widget.image().color(), (engine::Color{1, 0, 0, 1}));
  // The image was authored as touchable, and the widget overrides that.
  EXPECT_FALSE(widget.image().touchable);
}

}  // namespace
}  // namespace game
