// Validation rules for related rows and for rows that the code requires. Each rule is a function listed at the end
// of check_rules.cpp.
#pragma once

#include <initializer_list>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/field_type.h"

namespace game {

struct Tables;

// The keys that rows may refer to, by table name or other reference kind. Numeric keys are stored as strings.
using TableNames = std::map<std::string_view, std::set<std::string>>;

// The input of a rule, and the list to which it adds its findings.
struct CheckedTables {
  const Tables& tables;
  const TableNames& names;
  std::vector<engine::Findings::Entry>& findings;
  std::string_view language = "Chinese";  // of the texts

  void add(std::string where, std::string what) { findings.push_back({std::move(where), std::move(what)}); }
  // Adds a finding for each of `rows` that is missing. Rows are identified by their first key column.
  void need(std::string_view table, std::initializer_list<std::string_view> rows);
};

void checkRules(CheckedTables checked);
// The only rule for texts. checkRules() includes it; call it alone for the tables of another language.
void checkKeywords(CheckedTables checked);

}  // namespace game
