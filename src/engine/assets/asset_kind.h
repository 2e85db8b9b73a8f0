// To make a type loadable by Assets, specialise AssetKind next to it:
//   template <> struct AssetKind<Bitmap> {
//     static std::shared_ptr<const Bitmap> load(std::string_view bytes, const AssetSource& from);
//   };
#pragma once

#include <string>
#include <string_view>

namespace engine {

class Assets;

struct AssetSource {
  Assets& assets;
  std::string_view bundle;
  std::string_view path;
  std::string file() const;  // for messages: "ui/Assets/GameRes/UI/key.png"
};

template <class T>
struct AssetKind;

}  // namespace engine
