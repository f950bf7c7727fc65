#include "engine/data/json.h"

#include "engine/base/dates.h"
#include "engine/base/geometry.h"
#include "engine/base/type_names.h"

#include <charconv>
#include <limits>
#include <nlohmann/json.hpp>

namespace {

// ---- Writing

class JsonWriter {
public:
    void Write(const ValueType& type, const void* value, unsigned marks = Plain) {
        // The operations that only look at a value are shared with readers, which fill it.
        void* held = const_cast<void*>(value);
        switch (type.Kind) {
        case ValueKind::Bool: Text += *static_cast<const bool*>(value) ? "true" : "false"; break;
        case ValueKind::Whole:
        case ValueKind::Enumeration: WriteWhole(type, value); break;
        case ValueKind::Fraction:
            if (type.Size == sizeof(float))
                WriteFraction(*static_cast<const float*>(value));
            else
                WriteFraction(*static_cast<const double*>(value));
            break;
        case ValueKind::Text: WriteText(*static_cast<const std::string*>(value)); break;
        case ValueKind::Date: Text += '"' + IsoDate(*static_cast<const DateTime*>(value)) + '"'; break;
        case ValueKind::Vector2: WriteParts("xy", static_cast<const float*>(value)); break;
        case ValueKind::Vector3: WriteParts("xyz", static_cast<const float*>(value)); break;
        case ValueKind::Color: WriteParts("rgba", static_cast<const float*>(value)); break;
        case ValueKind::List: WriteList(type, held); break;
        case ValueKind::Map: WriteMap(type, held, marks); break;
        case ValueKind::Optional:
            if (const void* inside = type.Inside(held))
                Write(type.Element(), inside, marks);
            else
                Text += "null";
            break;
        case ValueKind::Object: WriteObject(type, held); break;
        case ValueKind::Record: WriteRecord(type.Fields(), value); break;
        case ValueKind::Named: WriteText(type.ToName(value)); break;
        case ValueKind::Reference:
            throw std::logic_error("a reference to a scene object cannot be written as JSON: " + TypeName(*type.Type));
        }
    }

    std::string Text;

private:
    void WriteWhole(const ValueType& type, const void* value) {
        int64_t number = ReadNumber(type, value);
        if (type.IsSigned)
            fmt::format_to(std::back_inserter(Text), "{}", number);
        else
            fmt::format_to(std::back_inserter(Text), "{}", static_cast<uint64_t>(number));
    }

    /// The shortest text that reads back as the same number.
    template <class Number>
    void WriteFraction(Number number) {
        if (std::isnan(number))
            Text += "\"NaN\"";
        else if (std::isinf(number))
            Text += number > 0 ? "\"Infinity\"" : "\"-Infinity\"";
        else {
            size_t start = Text.size();
            fmt::format_to(std::back_inserter(Text), "{}", number);
            if (Text.find_first_of(".e", start) == Text.npos) Text += ".0";
        }
    }

    void WriteText(const std::string& text) {
        // A text that was cut inside a character must not make the whole document unreadable.
        constexpr auto mendsBrokenText = nlohmann::json::error_handler_t::replace;
        Text += nlohmann::json(text).dump(-1, ' ', false, mendsBrokenText);
    }

    void WriteParts(std::string_view names, const float* parts) {
        for (size_t i = 0; i < names.size(); i++) {
            Text += i ? ",\"" : "{\"";
            Text += names[i];
            Text += "\":";
            WriteFraction(parts[i]);
        }
        Text += '}';
    }

    void WriteList(const ValueType& type, void* list) {
        Text += '[';
        for (size_t i = 0; i < type.Count(list); i++) {
            if (i) Text += ',';
            Write(type.Element(), type.At(list, i));
        }
        Text += ']';
    }

    void WriteMap(const ValueType& type, void* map, unsigned marks) {
        Text += '{';
        for (size_t i = 0; i < type.Count(map); i++) {
            if (i) Text += ',';
            const void* key = type.KeyAt(map, i);
            const ValueType& keyType = type.Key();
            if (keyType.Kind == ValueKind::Text)
                WriteText(*static_cast<const std::string*>(key));
            else if (keyType.Kind == ValueKind::Enumeration && !(marks & NumberKeys))
                WriteText(keyType.Names().NameOf(ReadNumber(keyType, key)));
            else
                WriteText(std::to_string(ReadNumber(keyType, key)));
            Text += ':';
            Write(type.Element(), type.At(map, i));
        }
        Text += '}';
    }

    void WriteObject(const ValueType& type, void* object) {
        const void* inside = type.Inside(object);
        if (!inside) {
            Text += "null";
        } else if (const RecordFields* fields = FindFields(*type.ClassInside(object))) {
            WriteRecord(*fields, inside);
        } else if (type.Element && *type.Element().Type == *type.ClassInside(object)) {
            Write(type.Element(), inside);
        } else {
            throw std::logic_error("the class is not described: " + TypeName(*type.ClassInside(object)));
        }
    }

    void WriteRecord(const RecordFields& fields, const void* record) {
        char before = '{';
        for (const Field& field : fields) {
            Text += before;
            before = ',';
            Text += '"';
            Text += field.Name;
            Text += "\":";
            if (field.Marks & JustCount)
                Text += std::to_string(field.Type->Count(field.In(record)));
            else
                Write(*field.Type, field.In(record), field.Marks);
        }
        Text += before == '{' ? "{}" : "}";
    }
};

// ---- Reading

void StoreNumber(const JsonValue& json, const ValueType& type, void* value, int64_t number) {
    if (!WriteNumber(type, value, number)) json.Fail(fmt::format("{} does not fit here", number));
}

void ReadWhole(const JsonValue& json, const ValueType& type, void* value) {
    bool isLargest = !type.IsSigned && type.Size == sizeof(uint64_t);
    StoreNumber(json, type, value, isLargest ? static_cast<int64_t>(json.AsUnsigned()) : json.AsWhole());
}

double ReadUnusual(const JsonValue& json) {
    std::string_view text = json.AsText();
    if (text == "NaN") return std::numeric_limits<double>::quiet_NaN();
    if (text == "Infinity") return std::numeric_limits<double>::infinity();
    if (text == "-Infinity") return -std::numeric_limits<double>::infinity();
    json.Fail("a number was expected, not a text");
}

float ReadFloat(const JsonValue& json) {
    return json.Is(JsonKind::Text) ? static_cast<float>(ReadUnusual(json)) : json.AsFloat();
}

void ReadFraction(const JsonValue& json, const ValueType& type, void* value) {
    if (type.Size == sizeof(float))
        *static_cast<float*>(value) = ReadFloat(json);
    else
        *static_cast<double*>(value) = json.Is(JsonKind::Text) ? ReadUnusual(json) : json.AsFraction();
}

void ReadDate(const JsonValue& json, void* value) {
    std::optional<DateTime> date = ParseDate(json.AsText());
    if (!date) json.Fail(fmt::format("\"{}\" is no date", json.AsText()));
    *static_cast<DateTime*>(value) = *date;
}

std::optional<int64_t> ParseWhole(std::string_view text) {
    int64_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc{} || end != text.data() + text.size()) return std::nullopt;
    return number;
}

} // namespace

std::string WriteJson(const ValueType& type, const void* value) {
    JsonWriter writer;
    writer.Write(type, value);
    return std::move(writer.Text);
}

const JsonReader::SpecialReader* JsonReader::FindSpecial(const std::type_info& type) const {
    for (const SpecialReader& special : _special)
        if (*special.Type == type) return &special;
    return nullptr;
}

bool JsonReader::ReadValue(const JsonValue& json, const ValueType& type, void* value, unsigned marks) const {
    if (type.Kind == ValueKind::Reference) {
        if (!_readReference) json.Fail("a reference to a scene object cannot stand here");
        _readReference(json, type, value);
        return true;
    }
    if (json.IsNone()) {
        switch (type.Kind) {
        case ValueKind::Text: static_cast<std::string*>(value)->clear(); return false;
        case ValueKind::Date: *static_cast<DateTime*>(value) = DateTime(); return false;
        case ValueKind::List:
        case ValueKind::Map:
        case ValueKind::Optional:
        case ValueKind::Object: type.Clear(value); return false;
        case ValueKind::Record: return false;
        case ValueKind::Named:
            if (!type.FromName(value, "")) json.Fail(fmt::format("a {} was expected, not none", TypeName(*type.Type)));
            return false;
        default: break; // the others cannot be none, and say so
        }
    }
    if (type.Kind != ValueKind::Record)
        if (const SpecialReader* special = FindSpecial(*type.Type)) return special->Read(*this, json, value);

    switch (type.Kind) {
    case ValueKind::Bool: *static_cast<bool*>(value) = json.AsBool(); break;
    case ValueKind::Whole: ReadWhole(json, type, value); break;
    case ValueKind::Fraction: ReadFraction(json, type, value); break;
    case ValueKind::Text: *static_cast<std::string*>(value) = json.AsText(); break;
    case ValueKind::Enumeration: ReadEnumeration(json, type, value); break;
    case ValueKind::Date: ReadDate(json, value); break;
    case ValueKind::Vector2:
        *static_cast<Vector2*>(value) = {};
        ReadParts(json, "xy", static_cast<float*>(value));
        break;
    case ValueKind::Vector3:
        *static_cast<Vector3*>(value) = {};
        ReadParts(json, "xyz", static_cast<float*>(value));
        break;
    case ValueKind::Color: ReadColor(json, value); break;
    case ValueKind::List: ReadList(json, type, value); break;
    case ValueKind::Map: ReadMap(json, type, value, marks & NumberKeys); break;
    case ValueKind::Optional:
    case ValueKind::Object:
        if (!type.Make) json.Fail("nothing tells the class of this object");
        if (!ReadValue(json, type.Element(), type.Make(value), marks)) type.Clear(value);
        return type.Inside(value);
    case ValueKind::Record: return ReadRecord(json, type.Fields(), value);
    case ValueKind::Named:
        if (!type.FromName(value, json.AsText()))
            json.Fail(fmt::format("there is no {} named \"{}\"", TypeName(*type.Type), json.AsText()));
        break;
    case ValueKind::Reference: break; // see above
    }
    return true;
}

void JsonReader::ReadField(const JsonValue& json, const Field& field, void* record) const {
    if (!(field.Marks & (WriteOnly | JustCount))) ReadValue(json, *field.Type, field.In(record), field.Marks);
}

bool JsonReader::ReadRecord(const JsonValue& json, const RecordFields& fields, void* record) const {
    if (const SpecialReader* special = FindSpecial(*fields.Type)) return special->Read(*this, json, record);
    ReadMembers(json, fields, record);
    return true;
}

void JsonReader::ReadMembers(const JsonValue& json, const RecordFields& fields, void* record) const {
    json.Expect(JsonKind::Object);
    for (JsonValue member : json) {
        RefuseRepeated(member, json);
        const Field* field = fields.Find(member.Name());
        if (field)
            ReadField(member, *field, record);
        else if (IsAuthored())
            member.Fail(fmt::format("{} has no field \"{}\"", fields.Name(), member.Name()));
    }
    for (const Field& field : fields) {
        if (!(field.Marks & Required)) continue;
        JsonValue member = json.Member(field.Name);
        // A list of different objects is what its record is about; with none it would only seem to be read.
        if (field.Type->Kind == ValueKind::List && field.Type->Element().KindMember) member.Expect(JsonKind::List);
    }
}

/// In a stored text the last one counts; a person who writes a member twice has made a mistake.
void JsonReader::RefuseRepeated(const JsonValue& member, const JsonValue& object) const {
    if (IsAuthored() && object.Find(member.Name()) != member)
        member.Fail(fmt::format("\"{}\" stands here twice", member.Name()));
}

void JsonReader::ReadEnumeration(const JsonValue& json, const ValueType& type, void* value) const {
    if (!IsAuthored() || !json.Is(JsonKind::Text)) return ReadWhole(json, type, value);
    auto number = type.Names().Find(json.AsText());
    if (!number) json.Fail(fmt::format("{} has no value \"{}\"", TypeName(*type.Type), json.AsText()));
    StoreNumber(json, type, value, *number);
}

/// Members "x" and "y" and so on; one that is missing leaves its part as it is.
void JsonReader::ReadParts(const JsonValue& json, std::string_view names, float* parts) const {
    if (IsAuthored() && json.Is(JsonKind::List)) {
        // The last part may be left out: the depth of a point, the alpha of a colour.
        size_t fewest = std::max<size_t>(2, names.size() - 1);
        if (json.Count() < fewest || json.Count() > names.size())
            json.Fail(fmt::format("{} numbers were expected, not {}", names.size(), json.Count()));
        for (JsonValue part : json) *parts++ = part.AsFloat();
        return;
    }
    json.Expect(JsonKind::Object);
    for (JsonValue part : json) {
        RefuseRepeated(part, json);
        size_t position = part.Name().size() == 1 ? names.find(part.Name()) : names.npos;
        if (position != names.npos)
            parts[position] = ReadFloat(part);
        else if (IsAuthored())
            part.Fail(fmt::format("there is no part \"{}\" here", part.Name()));
    }
}

void JsonReader::ReadColor(const JsonValue& json, void* value) const {
    Color color{0, 0, 0, 1};
    if (IsAuthored() && json.Is(JsonKind::Text)) {
        std::string_view text = json.AsText(), digits = text.substr(text.empty() ? 0 : 1);
        uint32_t number = 0;
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
        bool isComplete = error == std::errc{} && end == digits.data() + digits.size();
        if (!text.starts_with('#') || (digits.size() != 6 && digits.size() != 8) || !isComplete)
            json.Fail(fmt::format("\"{}\" is no colour like \"#RRGGBB\" or \"#RRGGBBAA\"", text));
        if (digits.size() == 6) number = number << 8 | 0xff;
        auto part = [&](int shift) { return static_cast<float>(number >> shift & 0xff) / 255; };
        color = {part(24), part(16), part(8), part(0)};
    } else {
        ReadParts(json, "rgba", &color.R);
    }
    *static_cast<Color*>(value) = color;
}

void JsonReader::ReadList(const JsonValue& json, const ValueType& type, void* value) const {
    json.Expect(JsonKind::List);
    type.Clear(value);
    const ValueType& element = type.Element();
    for (JsonValue one : json) {
        void* added = type.Add(value, nullptr);
        if (!element.KindMember || (one.IsNone() && !IsAuthored())) {
            bool isThere = ReadValue(one, element, added);
            if (!isThere && (element.Kind == ValueKind::Record || element.KindMember)) type.RemoveLast(value);
            continue;
        }
        int64_t kind = ReadKind(one, element);
        if (!element.MakeOfKind(added, kind)) {
            if (IsAuthored()) one.Fail(fmt::format("there is nothing of the kind {} here", kind));
            type.RemoveLast(value); // of another release
            continue;
        }
        const std::type_info& chosen = *element.ClassInside(added);
        const RecordFields* fields = FindFields(chosen);
        if (!fields) throw std::logic_error("the class is not described: " + TypeName(chosen));
        ReadRecord(one, *fields, element.Inside(added));
    }
}

/// The number that chooses the class of a list's element.
int64_t JsonReader::ReadKind(const JsonValue& json, const ValueType& type) const {
    JsonValue kind = json.Member(type.KindMember);
    if (!kind.Is(JsonKind::Text) || !type.Element) return kind.AsWhole();
    const Field* field = type.Element().Fields().Find(type.KindMember);
    if (!field || field->Type->Kind != ValueKind::Enumeration) return kind.AsWhole();
    int64_t number = 0;
    ReadEnumeration(kind, *field->Type, &number);
    return ReadNumber(*field->Type, &number);
}

void JsonReader::ReadMap(const JsonValue& json, const ValueType& type, void* value, bool hasNumberKeys) const {
    json.Expect(JsonKind::Object);
    type.Clear(value);
    const ValueType& keyType = type.Key();
    for (JsonValue member : json) {
        RefuseRepeated(member, json);
        if (keyType.Kind == ValueKind::Text) {
            std::string key(member.Name());
            ReadValue(member, type.Element(), type.Add(value, &key));
            continue;
        }
        // A number without a name stands as a number among names too.
        std::optional<int64_t> number = ParseWhole(member.Name());
        if (!number && keyType.Kind == ValueKind::Enumeration && (!hasNumberKeys || IsAuthored()))
            number = keyType.Names().Find(member.Name());
        if (!number) member.Fail(fmt::format("\"{}\" is no key of this map", member.Name()));
        int64_t key = 0;
        StoreNumber(member, keyType, &key, *number);
        ReadValue(member, type.Element(), type.Add(value, &key));
    }
}
