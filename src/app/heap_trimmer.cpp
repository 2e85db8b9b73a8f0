/*
 * Two callbacks call malloc_trim(0), whose 0 asks for no spare room at the heap's top; the second
 * ignores panels other than StartChooseLevel.
 */
#include "app/heap_trimmer.h"

#include <malloc.h>

#include "framework/event_system.h"
#include "ui/ui_manager.h"

namespace game {

HeapTrimmer::HeapTrimmer(EventSystem& events, UIManager& ui)
    : levelBegan_(events.AddListener(EventType::STAGE_CHANGE, [](EventArguments) { malloc_trim(0); })),
      panelShown_(ui.hooks.shown.add([](const BaseUI& panel) {
        if (panel.UIID == idOf(PanelType::StartChooseLevel)) malloc_trim(0);
      })) {}

}  // namespace game
