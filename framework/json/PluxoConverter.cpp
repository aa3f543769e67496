/*
 * Refuses classes that cannot be created, and lends the registry to the rules it hands out.
 */
#include "framework/json/PluxoConverter.h"

#include "engine/base/JsonText.h"

namespace Kwex::Tamber {

void PluxoConverter::RegisterType(const Type& type)
{
    if (!type.Create)
        throw InvalidOperationError("Missing Default Constructor for type " + std::string(type.Name));
    KnownTypes.Add(type);
}

std::string PluxoConverter::ToJsonString(const Json& tree)
{
    std::string json;
    AppendJson(json, tree);
    return json;
}

RecordRules PluxoConverter::Rules() const
{
    RecordRules rules = Settings;
    // Points into this converter, so the rules must not outlive it.
    rules.Types = &KnownTypes;
    return rules;
}

} // namespace Kwex::Tamber
