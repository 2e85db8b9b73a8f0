// A JSON file as an asset: assets.load<Document>("design", "ResActor.json"). An invalid file is logged with its
// line number and reads as missing.
#pragma once

#include "engine/assets/assets.h"
#include "engine/data/document.h"

namespace engine {

template <>
struct AssetKind<Document> {
  static std::shared_ptr<const Document> load(std::string_view bytes, const AssetSource& from) {
    return Document::parse(bytes, from.file());
  }
};

}  // namespace engine
