#include "screens/growth/price_list.h"

#include <gtest/gtest.h>

#include "engine/canvas/image.h"
#include "screens/hud_stage.h"

namespace game {
namespace {

TEST(PriceList, ListsOnlyWhatIsNeededAndReturnsTheShareOfTheLast) {
  HUDStage stage;
  engine::Object& list = stage.add(R"({'components': [{'type': 'Element'}, {'type': 'PriceList'}], 'children': [
    {'include': 'Hero/Cost', 'name': 'A'}, {'include': 'Hero/Cost', 'name': 'B'}]})");
  auto& price = *list.get<PriceList>();
  const BaseSlot& first = *list.child("A")->get<BaseSlot>();
  stage.player.Res.AddSwordHorn(3);
  EXPECT_EQ(price.show({0, 0, 4}), 0.75f);
  EXPECT_EQ(first.images[0]->sprite(), "Slot/Item/debris01");
  EXPECT_EQ(first.texts[0]->text(), "<color=#FF7058>3</color>/4");
  EXPECT_FALSE(list.child("B")->active());

  stage.player.Res.AddSwordHorn(4);
  EXPECT_EQ(price.show({20, 0, 4}), 1);
  EXPECT_EQ(first.images[0]->sprite(), "Slot/Item/rune02");
  EXPECT_EQ(list.child("B")->get<BaseSlot>()->texts[0]->text(), "<color=#F6EAD0>7</color>/4");
}

}  // namespace
}  // namespace game
