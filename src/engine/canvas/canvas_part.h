// The base class of the components that a CanvasLayer lays out. A change is reported to the layer by
// markChanged(), so the layer never has to search for changes.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/scene/component.h"

namespace engine {

struct LayerEntry;

class CanvasPart : public Component {
 public:
  // Requests a new layout. Setters call it; code that writes public fields must call it itself.
  void markChanged() {
    if (layerChanges_) ++*layerChanges_;
  }
  void fieldsChanged() override { markChanged(); }

 private:
  friend class CanvasLayer;
  virtual void join(LayerEntry& entry) = 0;  // registers this component in its object's entry

  // The change counter of the layer that last laid this out. It is shared, because either may be destroyed first.
  std::shared_ptr<std::uint64_t> layerChanges_;
};

}  // namespace engine
