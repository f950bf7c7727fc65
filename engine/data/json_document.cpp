#include "engine/data/json_document.h"

#include "engine/data/files.h"

#include <charconv>
#include <limits>
#include <nlohmann/json.hpp>

/// A part of the document's decoded texts.
struct TextPiece {
    uint32_t Start, Length;
};

struct JsonNode {
    JsonKind Kind = JsonKind::None;
    bool IsUnsigned = false; // a whole number that only fits without a sign
    float Single = 0;        // Fraction: the text's nearest float
    uint32_t Line = 0;
    uint32_t Parent = 0;
    uint32_t Next = 0; // the next value of the same list or object; 0 for none
    uint32_t Count = 0;
    TextPiece Name{0, 0};
    union {
        int64_t Whole = 0; // Bool too
        double Fraction;
        TextPiece Text;
    };
};

// The values stand in the order of the text, each list or object before what is in it.
struct JsonContent {
    std::string Name;
    bool HasLines = false;
    std::unique_ptr<char[]> Texts; // decoded, a text never becomes longer: one block of the document's size holds all
    std::vector<JsonNode> Nodes;

    std::string_view TextOf(TextPiece piece) const { return {Texts.get() + piece.Start, piece.Length}; }
};

namespace {

/// Walks the text for the parser and lets the builder know how far it has come.
struct TrackedText {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* At;
    const char** Reached;

    reference operator*() const { return *At; }
    TrackedText& operator++() {
        *Reached = ++At;
        return *this;
    }
    TrackedText operator++(int) {
        TrackedText before = *this;
        ++*this;
        return before;
    }
    bool operator==(const TrackedText& other) const { return At == other.At; }
};

/// Fills the nodes while the parser walks the text.
class JsonBuilder {
public:
    JsonBuilder(JsonContent& content, const char* text, const JsonLimits& limits)
        : Reached(text), _content(content), _counted(text), _limits(limits) {}

    bool null() {
        Add(JsonKind::None);
        return true;
    }
    bool boolean(bool value) {
        Add(JsonKind::Bool).Whole = value;
        return true;
    }
    bool number_integer(int64_t value) {
        Add(JsonKind::Whole).Whole = value;
        return true;
    }
    bool number_unsigned(uint64_t value) {
        JsonNode& node = Add(JsonKind::Whole);
        node.Whole = static_cast<int64_t>(value);
        node.IsUnsigned = value > static_cast<uint64_t>(std::numeric_limits<int64_t>::max());
        return true;
    }
    bool number_float(double value, const std::string& text) {
        JsonNode& node = Add(JsonKind::Fraction);
        node.Fraction = value;
        node.Single = static_cast<float>(value);
        // The parser hands the number over as the system's language writes it, maybe as "0,5".
        std::string plain = text;
        size_t point = plain.find_first_not_of("+-0123456789eE");
        if (point != plain.npos) plain[point] = '.';
        std::from_chars(plain.data(), plain.data() + plain.size(), node.Single);
        return true;
    }
    bool string(const std::string& text) {
        TextPiece piece = Keep(text);
        Add(JsonKind::Text).Text = piece;
        return true;
    }
    bool binary(const std::vector<uint8_t>&) { return false; } // not in texts
    bool start_object(size_t) { return Open(JsonKind::Object); }
    bool start_array(size_t) { return Open(JsonKind::List); }
    bool end_object() { return Close(); }
    bool end_array() { return Close(); }
    bool key(const std::string& name) {
        _name = Keep(name);
        return true;
    }
    bool parse_error(size_t, const std::string&, const std::exception& error) {
        std::string_view reason =
            error.what(); // "[json.exception.parse_error.101] parse error at line 1, column 5: ..."
        size_t start = reason.find("] ");
        throw JsonError(_content.Name + ": " + std::string(reason.substr(start == reason.npos ? 0 : start + 2)));
    }

    const char* Reached;

private:
    struct OpenValue {
        uint32_t Index;
        uint32_t Last = 0; // the latest value in it
    };

    JsonNode& Add(JsonKind kind) {
        auto index = static_cast<uint32_t>(_content.Nodes.size());
        JsonNode& node = _content.Nodes.emplace_back();
        node.Kind = kind;
        // The parser reads one character past a number; a value's own last character never ends a line.
        for (; _counted + 1 < Reached; _counted++) _line += *_counted == '\n';
        node.Line = _line;
        if (_open.empty()) return node;
        OpenValue& parent = _open.back();
        node.Parent = parent.Index;
        _content.Nodes[parent.Index].Count++;
        if (_content.Nodes[parent.Index].Kind == JsonKind::Object) node.Name = _name;
        if (parent.Last) _content.Nodes[parent.Last].Next = index;
        parent.Last = index;
        return node;
    }
    bool Open(JsonKind kind) {
        Add(kind);
        auto index = static_cast<uint32_t>(_content.Nodes.size() - 1);
        _open.push_back({index});
        if (_open.size() > _limits.Depth)
            throw JsonError(fmt::format("{}: the text is nested deeper than {} levels", _content.Name, _limits.Depth));
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }
    TextPiece Keep(const std::string& text) {
        TextPiece piece{_used, static_cast<uint32_t>(text.size())};
        std::copy(text.begin(), text.end(), _content.Texts.get() + _used);
        _used += piece.Length;
        return piece;
    }

    JsonContent& _content;
    const char* _counted;
    const JsonLimits& _limits;
    uint32_t _line = 1;
    uint32_t _used = 0;
    TextPiece _name{0, 0};
    std::vector<OpenValue> _open;
};

} // namespace

// ---- The document

JsonDocument::JsonDocument(std::string_view text, std::string_view name, const JsonLimits& limits)
    : _content(std::make_unique<JsonContent>()) {
    _content->Name = name;
    if (text.size() > std::min<size_t>(limits.Bytes, std::numeric_limits<uint32_t>::max()))
        throw JsonError(fmt::format("{}: the text is longer than {} bytes", name, limits.Bytes));
    if (text.find_first_not_of(" \t\r\n") == text.npos) return;

    _content->HasLines = text.find('\n') != text.npos;
    _content->Texts = std::make_unique_for_overwrite<char[]>(text.size());
    const char *start = text.data(), *end = start + text.size();
    JsonBuilder builder(*_content, start, limits);
    TrackedText first{start, &builder.Reached}, last{end, &builder.Reached};
    constexpr bool isWhole = true, allowsComments = true;
    nlohmann::json::sax_parse(first, last, &builder, nlohmann::json::input_format_t::json, isWhole, allowsComments);
}

JsonDocument JsonDocument::OfFile(const std::string& path) { return {ReadFile(path), path}; }

JsonDocument::JsonDocument(JsonDocument&&) noexcept = default;
JsonDocument& JsonDocument::operator=(JsonDocument&&) noexcept = default;
JsonDocument::~JsonDocument() = default;

JsonValue JsonDocument::Root() const { return _content->Nodes.empty() ? JsonValue() : JsonValue(_content.get(), 0); }

// ---- Its values

const JsonNode& JsonValue::Here() const {
    if (!_document) throw JsonError("a JSON value that is not there was read");
    return _document->Nodes[_index];
}

JsonKind JsonValue::Kind() const { return Here().Kind; }

void JsonValue::Expect(JsonKind kind) const {
    static const char* const names[] = {"none",   "true or false", "a whole number", "a number",
                                        "a text", "a list",        "an object"};
    if (Kind() != kind)
        Fail(fmt::format("{} was expected, not {}", names[static_cast<size_t>(kind)],
                         names[static_cast<size_t>(Kind())]));
}

const JsonNode& JsonValue::HereAs(JsonKind kind) const {
    Expect(kind);
    return Here();
}

bool JsonValue::AsBool() const { return HereAs(JsonKind::Bool).Whole != 0; }

int64_t JsonValue::AsWhole() const {
    const JsonNode& node = HereAs(JsonKind::Whole);
    if (node.IsUnsigned) Fail("the number is too large");
    return node.Whole;
}

uint64_t JsonValue::AsUnsigned() const {
    const JsonNode& node = HereAs(JsonKind::Whole);
    if (!node.IsUnsigned && node.Whole < 0) Fail("the number may not be negative");
    return static_cast<uint64_t>(node.Whole);
}

int JsonValue::AsInt() const {
    int64_t number = AsWhole();
    if (number < std::numeric_limits<int>::min() || number > std::numeric_limits<int>::max())
        Fail("the number is too large");
    return static_cast<int>(number);
}

double JsonValue::AsFraction() const {
    if (!Is(JsonKind::Whole)) return HereAs(JsonKind::Fraction).Fraction;
    return Here().IsUnsigned ? static_cast<double>(AsUnsigned()) : static_cast<double>(AsWhole());
}

float JsonValue::AsFloat() const {
    if (!Is(JsonKind::Whole)) {
        float number = HereAs(JsonKind::Fraction).Single;
        if (std::isinf(number)) Fail("the number is too large");
        return number;
    }
    return Here().IsUnsigned ? static_cast<float>(AsUnsigned()) : static_cast<float>(AsWhole());
}

std::string_view JsonValue::AsText() const { return _document->TextOf(HereAs(JsonKind::Text).Text); }

size_t JsonValue::Count() const { return Here().Count; }

JsonValue::Iterator JsonValue::begin() const {
    return Here().Count ? Iterator(JsonValue(_document, _index + 1)) : end();
}
JsonValue::Iterator JsonValue::end() const { return Iterator(JsonValue()); }

JsonValue JsonValue::Next() const {
    uint32_t next = Here().Next;
    return next ? JsonValue(_document, next) : JsonValue();
}

std::string_view JsonValue::Name() const { return _document->TextOf(Here().Name); }

JsonValue JsonValue::Find(std::string_view name) const {
    Expect(JsonKind::Object);
    JsonValue found;
    for (JsonValue member : *this)
        if (member.Name() == name) found = member;
    return found;
}

JsonValue JsonValue::Member(std::string_view name) const {
    JsonValue member = Find(name);
    if (!member) Fail(fmt::format("the member \"{}\" is missing", name));
    return member;
}

std::string JsonValue::Path() const {
    if (_index == 0) return {};
    JsonValue parent(_document, Here().Parent);
    std::string path = parent.Path();
    if (parent.Is(JsonKind::Object)) {
        if (!path.empty()) path += '.';
        return path.append(Name());
    }
    size_t position = 0;
    for (JsonValue element : parent) {
        if (element._index == _index) break;
        position++;
    }
    return path + '[' + std::to_string(position) + ']';
}

std::string JsonValue::Place() const {
    std::string place = _document->Name;
    if (_document->HasLines) place += ", line " + std::to_string(Here().Line);
    std::string path = Path();
    return path.empty() ? place : place + ", " + path;
}

void JsonValue::Fail(std::string_view reason) const {
    if (!_document) throw JsonError(std::string(reason));
    throw JsonError(Place() + ": " + std::string(reason));
}
