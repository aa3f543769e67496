#pragma once
#include "engine/tasks/Task.h"
#include "framework/services/IService.h"
#include "framework/services/ServiceResponse.h"
#include "game/services/texts/TextKey.h"

#include <fmt/format.h>

#include <span>

namespace Kwex::Valdor {

/// Every text that the player reads, in the language of the locale. A text that is missing or blank is logged, and its key's
/// name stands in for it.
class ITextService : public virtual Tamber::IService {
public:
    /// Reads the table of the locale's language. Where that fails, the former table stays.
    virtual Orbis::Task<Tamber::ServiceResponse> LoadStrings() = 0;

    /// False until a load has succeeded: for screens that must be readable before.
    virtual bool IsLoaded() const = 0;

    virtual std::string GetString(TextKey key) const = 0;
    std::string operator[](TextKey key) const { return GetString(key); }

    /// With {0}, {1}, ... filled in. Throws FormatError where the text has a place too many.
    virtual std::string GetFormatOf(TextKey key, std::span<const std::string> arguments) const = 0;

    template <class... Arguments>
    std::string GetFormat(TextKey key, const Arguments&... arguments) const
    {
        return GetFormatOf(key, std::vector<std::string>{fmt::to_string(arguments)...});
    }

    /// The form that goes with the count, which fills its {0}.
    virtual std::string GetString(PluralVariationTextKey key, int value) const = 0;

    virtual std::vector<std::string> GetList(ListTextKey key) const = 0;
};

} // namespace Kwex::Valdor
