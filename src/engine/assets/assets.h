// Loads content by exact path. A bundle is a folder during development and a zip file when shipped, with the same
// paths inside; the bundle "builtin" is always open. Every asset is loaded once, shared, and cached until its
// bundle is closed. A miss is cached too, unless the bundle is not open yet. A path that escapes from its bundle
// is rejected. A missing asset is not logged here: the caller knows whether it is an error.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/assets/asset_kind.h"

namespace engine {

class Assets {
 public:
  static constexpr std::string_view builtin = "builtin";

  // `content` holds the bundles, each as NAME/ or NAME.zip. Only one Assets may exist at a time.
  explicit Assets(const std::filesystem::path& content);
  ~Assets();
  Assets(const Assets&) = delete;
  Assets& operator=(const Assets&) = delete;

  // A game that is never drawn starts much sooner if its images stay compressed.
  bool decodesImages = true;

  bool open(std::string_view bundle);  // false if it is missing; safe to call repeatedly
  bool isOpen(std::string_view bundle) const;
  // Forgets what nobody uses any more of a bundle, and closes it if that is all. Returns whether it is closed.
  bool close(std::string_view bundle);

  // Returns null if the bundle is closed, the path is missing, or the file is unreadable (which is logged).
  template <class T>
  std::shared_ptr<const T> load(std::string_view bundle, std::string_view path) {
    return std::static_pointer_cast<const T>(
        find(typeid(T), bundle, path, [](std::string_view bytes, const AssetSource& from) {
          return std::static_pointer_cast<const void>(AssetKind<T>::load(bytes, from));
        }));
  }

  // For loadFolder(), which returns all assets of a folder sorted by path. `name` has no extension.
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

  // Returns the raw bytes of a file without caching them.
  std::optional<std::string> read(std::string_view bundle, std::string_view path) const;
  // Returns the sorted paths of the files in a folder and its subfolders.
  std::vector<std::string> list(std::string_view bundle, std::string_view folder) const;

 private:
  std::filesystem::path sourceOf(std::string_view bundle) const;  // its folder, or else its zip file

  using Load = std::shared_ptr<const void> (*)(std::string_view bytes, const AssetSource& from);
  std::shared_ptr<const void> find(std::type_index kind, std::string_view bundle, std::string_view path,
                                   Load make);
  static std::string nameOf(std::string_view path);

  struct Key {
    std::type_index kind;
    std::string path;  // including the bundle name
    auto operator<=>(const Key&) const = default;
  };
  std::filesystem::path content_;
  std::vector<std::string> open_;
  std::map<Key, std::shared_ptr<const void>> loaded_;  // null for a cached miss
};

}  // namespace engine
