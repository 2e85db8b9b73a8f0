// What a header needs in order to declare fields(), the names of an enum or a new type of field. The source file
// that lists the fields includes fields.h.
#pragma once

namespace engine {

class Fields;
class Findings;
class Value;
struct FieldType;

// An enum is written by name; its number is accepted too. `names` is indexed by number, with an empty name for
// each gap in the enum:
//
//   template <> struct EnumNames<Layer> { static constexpr std::string_view names[] = {"Back", "Front"}; };
template <class E>
struct EnumNames;

// Specialised with `static const FieldType type;` for every type that a field may have. The common ones are in
// field_kinds.h. Declare any other next to its type, so that no file can see the type without it.
template <class M>
struct FieldKind;

}  // namespace engine
