// Holds the tables of the running game. Init() opens the bundle "design" and reads them all; from then on rows
// never move or change, so whoever needs one may keep a pointer to it until the game ends. Belongs to the
// ResourcesManager.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/log.h"
#include "framework/tables/tables.h"

namespace game {

// Said to whoever asks for content too early.
inline constexpr char closedBundle[] = "BundleManager.LoadAsset: load bundle before load assets please. ";

class SOLoader {
 public:
  explicit SOLoader(engine::Assets& assets) : assets_(assets) {}

  // False when the game can't start: the bundle can't be opened, or tables are missing. The log says which.
  bool Init();

  // From now on a table that has a variant with this suffix is read from there. Empty: none is.
  void setLanguage(std::string_view suffix);

  // The whole table: the language's variant if there is one, or always the plain one. None when it is missing, and
  // before Init(), which is an error.
  template <class T>
  const T* GetSO(bool readLanguage = true) const {
    if (!plain_) {
      engine::logError(closedBundle);
      return nullptr;
    }
    const T* table = readLanguage && language_ ? tableOf<T>(*language_) : nullptr;
    return table ? table : tableOf<T>(*plain_);
  }

 private:
  engine::Assets& assets_;
  std::string suffix_;
  std::map<std::string, Tables> variants_;  // by suffix; never dropped, for rows in use
  const Tables* plain_ = nullptr;
  const Tables* language_ = nullptr;  // none when the plain tables are meant
};

}  // namespace game
