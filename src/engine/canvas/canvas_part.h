// The base of the components that a layer lays out. Whoever changes one tells its layer by markChanged(); nothing
// is searched or compared at rest.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/scene/component.h"

namespace engine {

struct LayerEntry;

class CanvasPart : public Component {
 public:
  // Something that the layout depends on is different now. Setters call it; code that writes into public fields
  // does it itself.
  void markChanged() {
    if (layerChanges_) ++*layerChanges_;
  }
  void fieldsChanged() override { markChanged(); }

 private:
  friend class CanvasLayer;
  virtual void join(LayerEntry& entry) = 0;  // takes its place among the parts of its object

  // The count of the layer that laid this out last. Shared, as either may be gone before the other.
  std::shared_ptr<std::uint64_t> layerChanges_;
};

}  // namespace engine
