#include "screens/cards/keyword_tips.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/reparent.h"
#include "engine/scene/ref_field.h"
#include "framework/resources_manager.h"
#include "progression/rogue_card_display.h"
#include "screens/cards/rogue_card_box.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_text.h"

namespace game {

void KeywordTips::ShowBuffTip(const RogueCardBox& box, const RogueCardDisplay& card,
                              const std::vector<int>& keywords, const engine::Pointer* touch) {
  hide();
  bool explainsAny = false;
  for (const int keyword : keywords)
    if (fill(static_cast<std::size_t>(keyword), card)) explainsAny = true;
  if (!explainsAny) return;
  object().setActive(true);
  isAskedFor = touch;
  place(box, touch ? box.RogueDesText->GetClickLinkNearCharIndex(*touch) : 0);
}

void KeywordTips::hide() {
  object().setActive(false);
  for (const engine::ObjectRef& entry : entries) entry->setActive(false);
}

bool KeywordTips::fill(std::size_t entry, const RogueCardDisplay& card) {
  if (entry >= std::min({entries.size(), buffNameText.size(), buffTipText.size(), card.Buffs.size()}))
    return false;
  const ResRogueDesc* row = ResourcesManager::Instance().GetResRogueDesc(card.Buffs[entry]);
  if (!row) return false;
  buffNameText[entry]->setText(row->display);
  buffTipText[entry]->setText(row->desc);
  entries[entry]->setActive(true);
  return true;
}

// The window is placed as a child of the card, and then returns to its parent, where it lies above all cards.
void KeywordTips::place(const RogueCardBox& box, int character) {
  constexpr int rightmostCard = 2;
  const bool opensLeft = box.object().siblingIndex() == rightmostCard;
  const float nearEdge = opensLeft ? 1 : 0;
  point->setAnchors({nearEdge, 0.5f}, {nearEdge, 0.5f});
  point->setScale({opensLeft ? -1 : 1, 1});

  engine::Canvas& canvas = UIManager::Instance().canvas();
  canvas.layout();
  const engine::Element& text = *box.RogueDesText->object().get<engine::Element>();
  const engine::Element& master = *box.TipMaster->get<engine::Element>();
  engine::Vec2 line{0, 0};
  master.toLocal(text.toCanvas()({0, box.RogueDesText->GetCharPosY(character)}), line);

  engine::Object& home = *object().parent();
  engine::Element& window = *object().get<engine::Element>();
  object().setParent(box.TipMaster.get());
  window.setPivot({nearEdge, 0.5f});
  window.setAnchors({1 - nearEdge, 1}, {1 - nearEdge, 1});
  window.setPosition({0, line.y - master.rect().top()});
  engine::reparentInPlace(canvas, window, home);
}

const engine::Fields& KeywordTips::fields() {
  static const engine::Fields list = engine::Fields::of<KeywordTips>({
      {"entries", &KeywordTips::entries, "one for each keyword that a card can explain"},
      {"buffNameText", &KeywordTips::buffNameText, "the keyword of each entry"},
      {"buffTipText", &KeywordTips::buffTipText, "the explanation of each entry"},
      {"point", &KeywordTips::point, "points to the left; it is moved to the edge that faces the card"},
  });
  return list;
}

}  // namespace game
