// Records describe themselves once, in declared order. JSON, the database, configuration, templates and the cheat panel
// all walk the same list of fields; nobody writes a reader for one record.
//
//     struct OrderRule {                                       // in the header
//         KitchenIngredient Ingredient = KitchenIngredient::None;
//         int Count = 0;
//         void Describe(auto& field) {
//             field("Ingredient", Ingredient);
//             field("Count", Count, WriteOnly);
//         }
//     };
//     DESCRIBED(OrderRule)                                     // in the record's source file, with describe.h
//
// A record that derives from another calls Base::Describe(field) first. Default values stand in the declaration: a
// reader leaves them where the document has no such member.
#pragma once
#include "engine/base/enumerations.h"

#include <cstddef>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

/// What a reader should know about a field besides its type.
enum FieldMarks : unsigned {
    Plain = 0,
    Unique = 1,      // unique index on this column
    NotStored = 2,   // no column in the database
    WriteOnly = 4,   // written to JSON, ignored when read
    Required = 8,    // missing in the JSON text: the whole read fails
    NumberKeys = 16, // a map's enumeration keys are written as numbers
    JustCount = 32   // of a list only the number of its elements is written to JSON, and nothing is read
};

ENUM_OF(ValueKind, uint8_t, Bool, Whole, Fraction, Text, Enumeration, Date, Vector2, Vector3, Color, List, Map,
        Optional, Object, Record, Named, Reference)

class RecordFields;

/// Tells a reader how to handle a C++ type through an untyped pointer to a value of it. Only the operations that the
/// kind needs are set.
struct ValueType {
    ValueKind Kind;
    const std::type_info* Type;
    size_t Size;
    bool IsSigned = false;                                    // of Whole and Enumeration
    void (*Assign)(void* value, const void* other) = nullptr; // copies; null for what cannot be copied

    const EnumNames& (*Names)() = nullptr;                           // Enumeration
    const RecordFields& (*Fields)() = nullptr;                       // Record
    const ValueType& (*Element)() = nullptr;                         // List, Map, Optional, Object: what is inside
    const ValueType& (*Key)() = nullptr;                             // Map: a text, a whole number or an enumeration
    size_t (*Count)(const void* value) = nullptr;                    // List, Map
    void* (*At)(void* value, size_t index) = nullptr;                // List, Map: the element
    const void* (*KeyAt)(const void* value, size_t index) = nullptr; // Map
    void* (*Add)(void* value, const void* key) = nullptr;            // List (no key), Map: a new element
    void (*RemoveLast)(void* value) = nullptr;                       // List
    void (*Clear)(void* value) = nullptr;                            // List, Map, Optional, Object

    void* (*Inside)(void* value) = nullptr; // Optional, Object: the value that is held, or null for none
    void* (*Make)(void* value) = nullptr;   // Optional, Object: holds a new one; null where the class is abstract
    const std::type_info* (*ClassInside)(const void* value) = nullptr; // Object: the class of what is held
    bool (*MakeOfKind)(void* value,
                       int64_t number) = nullptr; // Object: the class that a number in the document chooses
    const char* KindMember = nullptr;             // ... and the name of that number

    bool (*FromName)(void* value, std::string_view name) = nullptr; // Named: an asset, a key; false for an unknown one
    std::string (*ToName)(const void* value) = nullptr;             // Named
    // Reference: points at a scene object or at a component of it: the one with this number, or the first one that fits
    // when that is -1. False when there is none.
    bool (*Refer)(void* value, void* object, int component) = nullptr;
    /// Reference: the scene object that is meant, or null, and the component's number.
    void* (*Referred)(const void* value, int& component) = nullptr;
};

struct Field {
    const char* Name;
    size_t Offset;
    const ValueType* Type;
    unsigned Marks;

    void* In(void* record) const { return static_cast<std::byte*>(record) + Offset; }
    const void* In(const void* record) const { return static_cast<const std::byte*>(record) + Offset; }
};

class RecordFields {
public:
    explicit RecordFields(const std::type_info& type) : Type(&type) {}
    auto begin() const { return _fields.begin(); }
    auto end() const { return _fields.end(); }
    size_t Count() const { return _fields.size(); }
    const Field* Find(std::string_view name) const;
    /// Name of the record's class.
    const std::string& Name() const;
    void Add(Field field);

    const std::type_info* Type;

private:
    std::vector<Field> _fields;
    mutable std::string _name;
};

/// The fields of a described record. The list itself is made in the source file that says DESCRIBED.
template <class Record>
const RecordFields& FieldsOf();

/// The fields by the class of a living object, for lists whose elements are of different classes; null when that class
/// is not described.
const RecordFields* FindFields(const std::type_info& type);

/// Whole numbers and enumerations of any size, through their ValueType.
int64_t ReadNumber(const ValueType& type, const void* value);
/// False when the number does not fit; the value then stays as it was.
bool WriteNumber(const ValueType& type, void* value, int64_t number);
