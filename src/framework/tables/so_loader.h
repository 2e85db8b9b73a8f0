// Holds the tables of the running game. Init() opens the bundle "design" and loads them all. After that, rows
// never move or change, so callers may keep pointers to them until the game is destroyed. Owned by the
// ResourcesManager.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/log.h"
#include "framework/tables/tables.h"

namespace engine {
class Assets;
}

namespace game {

// The error that is logged when content is requested before its bundle is open.
inline constexpr char closedBundleError[] = "BundleManager.LoadAsset: load bundle before load assets please. ";

class SOLoader {
 public:
  explicit SOLoader(engine::Assets& assets) : assets_(assets) {}

  // Returns false and logs the reason if the bundle can't be opened or tables are missing or damaged. The game
  // can't start in that case.
  bool Init();

  // Selects the localized tables with this suffix, where they exist. An empty suffix selects the base tables.
  void setLanguage(std::string_view suffix);

  // Returns the localized table if `readLanguage` is set and one exists, or else the base table. Returns null if
  // the table is missing. Before Init(), it logs an error and returns null.
  template <class T>
  const T* GetSO(bool readLanguage = true) const {
    if (!base_) {
      engine::logError(closedBundleError);
      return nullptr;
    }
    const T* table = readLanguage && language_ ? tableOf<T>(*language_) : nullptr;
    return table ? table : tableOf<T>(*base_);
  }

  // Returns null, without logging an error, if there is no row with this key. ResourcesManager has functions that
  // log one.
  template <class T, class... Key>
  const typename T::RowType* findRow(const Key&... key) const {
    const T* table = GetSO<T>();
    return table ? table->find(key...) : nullptr;
  }

 private:
  engine::Assets& assets_;
  std::string suffix_;
  std::map<std::string, Tables> variants_;  // by suffix; never erased, because their rows may be in use
  const Tables* base_ = nullptr;
  const Tables* language_ = nullptr;  // null when the base tables are selected
};

}  // namespace game
