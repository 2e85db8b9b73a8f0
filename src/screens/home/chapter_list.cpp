#include "screens/home/chapter_list.h"

#include <algorithm>

#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"

namespace game {

std::vector<ListedChapter> listedChapters() {
  std::vector<ListedChapter> listed;
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResChapterSO>();
  if (!table) return listed;
  for (const ResChapter& row : table->rows()) {
    if (row.chapter == 0) continue;
    auto entry = std::ranges::find(listed, row.chapter, [](const ListedChapter& one) { return one.row->chapter; });
    if (entry == listed.end()) entry = listed.insert(entry, {&row, 0});
    entry->levels = std::max(entry->levels, row.levelIDs[1]);
  }
  return listed;
}

}  // namespace game
