// Content by exact path. A bundle is a folder while developing and a zip file when shipped, with the same paths
// inside; the bundle "builtin" is always open. Every asset is read once, shared, and stays until the game ends.
// A miss is remembered as well, but never while the bundle is still closed. A path that leaves its bundle is
// refused. Missing things are no errors here: the caller knows what a miss means and says it.
//
// What can be loaded is one specialisation beside the type:
//   template <> struct AssetKind<Bitmap> {
//     static std::shared_ptr<const Bitmap> load(std::string_view bytes, const AssetSource& from);
//   };
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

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

class Assets {
 public:
  static constexpr std::string_view builtin = "builtin";

  // `content` holds the bundles: NAME/ or NAME.zip each. One at a time in a process.
  explicit Assets(const std::filesystem::path& content);
  ~Assets();
  Assets(const Assets&) = delete;
  Assets& operator=(const Assets&) = delete;

  bool open(std::string_view bundle);  // false when there is none; asking again is allowed, and harmless when open
  bool isOpen(std::string_view bundle) const;

  // None when the bundle is closed, the path is missing, or the content can't be read (which logs why).
  template <class T>
  std::shared_ptr<const T> load(std::string_view bundle, std::string_view path) {
    return std::static_pointer_cast<const T>(
        find(typeid(T), bundle, path, [](std::string_view bytes, const AssetSource& from) {
          return std::static_pointer_cast<const void>(AssetKind<T>::load(bytes, from));
        }));
  }

  // Every asset of a folder, in the order of their names, with the name that each has there (no ending).
  template <class T>
  struct Named {
    std::string name;
    std::shared_ptr<const T> asset;
  };
  template <class T>
  std::vector<Named<T>> loadFolder(std::string_view bundle, std::string_view folder) {
    std::vector<Named<T>> all;
    for (const std::string& file : list(bundle, folder))
      if (auto asset = load<T>(bundle, file)) all.push_back({nameOf(file), std::move(asset)});
    return all;
  }

  // The raw content, not kept.
  std::optional<std::string> read(std::string_view bundle, std::string_view path) const;
  // Paths of the files in a folder and below, sorted.
  std::vector<std::string> list(std::string_view bundle, std::string_view folder) const;

 private:
  using Load = std::shared_ptr<const void> (*)(std::string_view bytes, const AssetSource& from);
  std::shared_ptr<const void> find(std::type_index kind, std::string_view bundle, std::string_view path,
                                   Load make);
  static std::string nameOf(std::string_view path);

  struct Key {
    std::type_index kind;
    std::string path;  // with its bundle
    auto operator<=>(const Key&) const = default;
  };
  std::filesystem::path content_;
  std::vector<std::string> open_;
  std::map<Key, std::shared_ptr<const void>> loaded_;  // none: a remembered miss
};

}  // namespace engine
