// A JSON text that has been read, for those who walk it themselves: the loader of templates, the builder of content.
// Records are read whole through json.h.
//
//     JsonDocument document = JsonDocument::OfFile("templates/shop.json");
//     for (JsonValue object : document.Root().Member("Objects"))
//         if (JsonValue size = object.Find("Size")) ...
//     object.Fail("a button needs a picture");      // "templates/shop.json, line 12, Objects[3]: a button needs ..."
//
// Values are small, are handed about by value, and live as long as their document. Members and elements keep their
// order. Comments like this one may stand in the text.
#pragma once
#include "engine/base/enumerations.h"

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

ENUM_OF(JsonKind, uint8_t, None, Bool, Whole, Fraction, Text, List, Object)

/// Tells the document, the place in it and what is wrong there.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A larger text is refused before it costs memory or stack: it may come from outside.
struct JsonLimits {
    size_t Bytes = 32 * 1024 * 1024;
    size_t Depth = 64;
};

struct JsonContent;
struct JsonNode;

class JsonValue {
public:
    /// A value that is not there.
    JsonValue() = default;
    explicit operator bool() const { return _document; }

    JsonKind Kind() const;
    bool Is(JsonKind kind) const { return Kind() == kind; }
    bool IsNone() const { return Is(JsonKind::None); }
    /// Fails when the value is of another kind.
    void Expect(JsonKind kind) const;

    // These expect their kind.
    bool AsBool() const;
    int AsInt() const;
    int64_t AsWhole() const;
    uint64_t AsUnsigned() const;
    double AsFraction() const; // whole numbers too
    float AsFloat() const;     // the nearest one to the text, not to the double in between
    std::string_view AsText() const;

    /// Elements of a list, or members of an object; none for all others.
    size_t Count() const;
    class Iterator;
    Iterator begin() const;
    Iterator end() const;
    /// The name under which this value stands in its object.
    std::string_view Name() const;
    /// The member of an object, the last one of this name, or a value that is not there.
    JsonValue Find(std::string_view name) const;
    /// The member; fails when it is missing.
    JsonValue Member(std::string_view name) const;

    /// "templates/shop.json, line 12, Objects[3].Size"
    std::string Place() const;
    [[noreturn]] void Fail(std::string_view reason) const;

    /// Whether it is the same place of the same document.
    bool operator==(const JsonValue&) const = default;

private:
    friend class JsonDocument;
    JsonValue(const JsonContent* document, uint32_t index) : _document(document), _index(index) {}
    const JsonNode& Here() const;
    const JsonNode& HereAs(JsonKind kind) const;
    JsonValue Next() const;
    std::string Path() const;

    const JsonContent* _document = nullptr;
    uint32_t _index = 0;
};

class JsonValue::Iterator {
public:
    explicit Iterator(JsonValue value) : _value(value) {}
    JsonValue operator*() const { return _value; }
    Iterator& operator++() {
        _value = _value.Next();
        return *this;
    }
    bool operator==(const Iterator&) const = default;

private:
    JsonValue _value;
};

class JsonDocument {
public:
    /// `name` stands in front of error messages: a file, or where else the text comes from.
    JsonDocument(std::string_view text, std::string_view name, const JsonLimits& limits = {});
    static JsonDocument OfFile(const std::string& path);

    JsonDocument(JsonDocument&&) noexcept;
    JsonDocument& operator=(JsonDocument&&) noexcept;
    ~JsonDocument();

    /// Not there when the text is empty.
    JsonValue Root() const;

private:
    std::unique_ptr<JsonContent> _content;
};
