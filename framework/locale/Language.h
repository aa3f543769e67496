#pragma once
#include "framework/storage/IRoot.h"

namespace Kwex::Tamber {

class ILanguage {
public:
    static void Describe(TypeBuilder<ILanguage>& type);

    virtual ~ILanguage() = default;
    virtual const std::string& Code() const = 0; // two lower-case letters
    virtual const std::string& Name() const = 0;
    virtual bool Default() const = 0;

    bool operator==(const ILanguage& other) const { return Code() == other.Code(); }
};

class Language final : public Shared, public ILanguage, public IValueObject {
public:
    static void Describe(TypeBuilder<Language>& type);

    Language() = default;

    /// Throws ArgumentError unless the code has two letters and the name is not blank.
    Language(std::string_view code, std::string name, bool isDefault);

    const std::string& Code() const override { return LanguageCode; }
    const std::string& Name() const override { return DisplayName; }
    bool Default() const override { return IsDefault; }

private:
    std::string LanguageCode;
    std::string DisplayName;
    bool IsDefault = false;
};

/// A language that the program ships texts for.
struct LanguageDefinition {
    std::string Code;
    bool Default = false;
};

} // namespace Kwex::Tamber
