#include "engine/base/Records.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>

#include <fmt/core.h>
#include <fmt/format.h>

#include "engine/base/Suggestion.h"
#include "engine/base/TypeName.h"

namespace Engine {

namespace {

class RecordType final : public FieldType {
public:
    explicit RecordType(Fields fields) : fields(std::move(fields)) {}

    void Read(void* record, const Json& json, Reading& reading) const override {
        ReadFields(fields, record, json, reading);
    }

    Json Write(const void* record) const override {
        Json::Members members;
        members.reserve(fields.size());
        for (const Field& field : fields) {
            members.emplace_back(field.name, field.type().Write(field.in(const_cast<void*>(record))));
        }
        return members;
    }

    void Assign(void* record, const void* original) const override {
        for (const Field& field : fields) {
            field.type().Assign(field.in(record), field.in(const_cast<void*>(original)));
        }
    }

    void ForEachPart(void* record, const Visit& visit) const override {
        for (const Field& field : fields) visit(field.in(record), field.type());
    }

private:
    Fields fields;
};

// Filled before main() begins.
std::unordered_map<std::type_index, std::unique_ptr<RecordType>>& RecordTypes() {
    static std::unordered_map<std::type_index, std::unique_ptr<RecordType>> types;
    return types;
}

// Those that fields hold.
std::vector<const std::type_info*>& NeededRecords() {
    static std::vector<const std::type_info*> types;
    return types;
}

} // namespace

bool NeedRecord(const std::type_info& type) {
    NeededRecords().push_back(&type);
    return true;
}

std::vector<std::string> MissingRecords() {
    std::vector<std::string> names;
    for (const std::type_info* type : NeededRecords()) {
        if (!RecordTypes().contains(*type)) names.push_back(FullTypeName(*type));
    }
    return names;
}

void AddRecordType(const std::type_info& type, RecordTable table) {
    RecordTypes()[type] = std::make_unique<RecordType>(std::move(table.fields));
}

const FieldType& RecordTypeOf(const std::type_info& type) {
    const auto found = RecordTypes().find(type);
    if (found == RecordTypes().end())
        throw std::logic_error(fmt::format("There is no RECORD of {}", FullTypeName(type)));
    return *found->second;
}

void ReadField(const Fields& fields, void* owner, std::string_view name, const Json& value, Reading& reading) {
    const auto field = std::ranges::find(fields, name, &Field::name);
    if (field != fields.end()) {
        const Reading::Step step(reading, name);
        field->type().Read(field->in(owner), value, reading);
    } else if (reading.refusesUnknownMembers || reading.refusesMisspeltMembers) {
        std::vector<std::string_view> names;
        for (const Field& known : fields) names.push_back(known.name);
        const std::string suggestion = Suggestion(name, names);
        if (reading.refusesUnknownMembers || !suggestion.empty())
            reading.Report(fmt::format("has no field \"{}\"{}", name, suggestion));
    }
}

void ReadFields(const Fields& fields, void* owner, const Json& json, Reading& reading) {
    const auto* members = json.If<Json::Members>();
    if (!members) return reading.ReportKind("an object", json);
    for (const auto& [name, value] : *members) ReadField(fields, owner, name, value, reading);
}

void ReadText(void* value, const FieldType& type, std::string_view text) {
    Reading reading;
    type.Read(value, Json::Parse(text), reading);
    if (!reading.mistakes.empty()) throw JsonError(fmt::format("{}", fmt::join(reading.mistakes, "\n")));
}

} // namespace Engine
