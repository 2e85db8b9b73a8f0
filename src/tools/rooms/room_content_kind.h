// The kinds of content that the room tool edits: where each lies in the content, and what the tool logs about it.
#pragma once

#include <string_view>

namespace game {

// The map tool tells kinds apart by address, in targetOf and as keys of its record of imports.
// Pass these constants by reference: a copy with the same texts would match none of them. They are
// inline, so that each has one address in the whole program.
struct RoomContentKind {
  // For kinds in a room's file, targetOf puts the number of the chosen set behind the key.
  std::string_view key;                  // in its file; empty for the whole file
  // isSet logs these when nothing is chosen for the kind, and skips an empty one.
  std::string_view unset, unsetChinese;  // an error; the first may be empty
  // The first is logged before the markers are gathered, the other two only once the file has been
  // saved.
  std::string_view exports, exported, exportedChinese;
  // The first is logged after the old markers are gone and before new ones are placed, the other
  // two by finishImport at the end.
  std::string_view imports, imported, importedChinese;
};

namespace RoomContentKinds {

// With floorDecSO at 2, the record is found under floorDecorations, 2.
inline constexpr RoomContentKind floorDecorations{"floorDecorations",
                                                  "floor decoration SO is null! Please select floor decoration SO",
                                                  "地面装饰物so选项是空的！请选择地面装饰物so",
                                                  "export data floor decorations",
                                                  "[successfully]!Export data floor decorations",
                                                  "[成功]！导出地面装饰物so",
                                                  "Import data floor decorations",
                                                  "[successfully]!Import data floor decorations",
                                                  "[成功]！导入地面装饰物so"};
// The number behind this key comes from highWallSO.
inline constexpr RoomContentKind highWalls{"highWalls",
                                           "high wall SO is null! Please select high wall SO",
                                           "高墙so选项是空的！请选择高墙so",
                                           "export data high wall",
                                           "[successfully]!Export data high wall",
                                           "[成功]！导出高墙so",
                                           "Import data high wall",
                                           "[successfully]!Import data high wall",
                                           "[成功]！导入高墙so"};
// The key is the name in the room's file and differs from that of the constant; monsterSO gives
// the number.
inline constexpr RoomContentKind monsters{
    "monsterRefreshPoints",
    "monster reflesh point SO is null! Please select monster reflesh point SO",
    "怪物刷新点so选项是空的！请选择怪物刷新点so",
    "export data monster refresh point",
    "[successfully]!Export data monster reflesh point",
    "[成功]！导出怪物刷新点so",
    "Import data monster refresh points",
    "[successfully]!Import data monster reflesh point",
    "[成功]！导入怪物刷新点so"};
// This lies in a level's file as a single record, so no number follows the key.
inline constexpr RoomContentKind playerBornPos{"playerBornPosInfo",
                                               "player born pos SO is null! Please select player born pos SO",
                                               "玩家出生点SO选项是空的！请选择玩家出生点SO",
                                               "export data player born pos",
                                               "[successfully]!Export data player born pos",
                                               "[成功]！导出玩家出生点SO",
                                               "Import data player born pos",
                                               "[successfully]!Import data player born pos",
                                               "[成功]！导入玩家出生点位置SO"};
// The file itself is the record, so the path inside it is empty and the fields are replaced at its
// top.
inline constexpr RoomContentKind triggerArea{"",
                                             "trigger area SO is null! Please select trigger area SO",
                                             "触发器区域SO选项是空的！请选择触发器区域SO",
                                             "export data trigger area",
                                             "[successfully]!Export data trigger area SO",
                                             "[成功]！导出触发器区域SO",
                                             "Import data trigger area",
                                             "[successfully]!Import data trigger area",
                                             "[成功]！导入触发器区域SO"};
// This too fills a whole file. Its first error is empty, so only the Chinese one is logged.
inline constexpr RoomContentKind pathFindingNode{"",
                                                 "",
                                                 "寻路点SO选项是空的！请选择寻路点SO",
                                                 "export data path finding node",
                                                 "[successfully]!Export data path finding node",
                                                 "[成功]！导出寻路点SO",
                                                 "Import data path finding node",
                                                 "[successfully]!Import data path finding node",
                                                 "[成功]！导入寻路点SO"};
// targetOf has no test for this kind: it is what remains after all others, so a new kind needs a
// test of its own there.
inline constexpr RoomContentKind pathFindingNodeLayout{"pathFindingNodeLayouts",
                                                       "",
                                                       "寻路点布局so选项是空的！请选择寻路点布局so",
                                                       "export data path Finding Node Layout SO",
                                                       "[successfully]!Export data path finding node layout",
                                                       "[成功]！导出寻路点布局配置so",
                                                       "Import data path finding node layout",
                                                       "[successfully]!Import data path finding node layout",
                                                       "[成功]！导入寻路点布局so"};

}  // namespace RoomContentKinds
}  // namespace game
