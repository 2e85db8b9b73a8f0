// Rules about rows that belong together, and about rows that the code asks for. Each is a function with a name in
// the list at the end of check_rules.cpp. Rules for content that is still to come stand there too, switched off:
// whoever brings the content switches them on.
#pragma once

#include <initializer_list>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "framework/tables/tables.h"

namespace game {

// What rows may name, by table or another kind. Numbers stand as text.
using TableNames = std::map<std::string_view, std::set<std::string>>;

// What a rule sees, and where it complains.
struct CheckedTables {
  const Tables& tables;
  const TableNames& names;
  std::vector<engine::Findings::Entry>& findings;

  void add(std::string where, std::string what) { findings.push_back({std::move(where), std::move(what)}); }
  // Rows that must be there, by their first key.
  void need(std::string_view table, std::initializer_list<std::string_view> rows);
};

void checkRules(CheckedTables checked, bool rulesToCome);

}  // namespace game
