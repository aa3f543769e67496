/*
 * Declares a store of display strings: the table owns the text under string keys, and a hashed
 * index leads from a TextKey to that text. The index only points into the table, so the two have
 * to be replaced together.
 */
#pragma once
#include "framework/locale/PluralVariationResolver.h"
#include "framework/services/BaseService.h"
#include "game/services/texts/ITextService.h"

#include <unordered_map>

namespace Kwex::Valdor {

class TextService final : public Tamber::BaseService, public ITextService, public virtual Tamber::IBootable {
public:
    explicit TextService(const Tamber::ServiceUtils& utils) : BaseService(utils) {}

    Orbis::Task<Tamber::ServiceResponse> LoadStrings() override;
    bool IsLoaded() const override { return HasTable; }
    std::string GetString(TextKey key) const override;
    std::string GetFormatOf(TextKey key, std::span<const std::string> arguments) const override;
    std::string GetString(PluralVariationTextKey key, int value) const override;
    std::vector<std::string> GetList(ListTextKey key) const override;

private:
    struct Entry {
        // A std::map element keeps its address while others come and go, so this holds until its
        // own element is erased or the table is replaced.
        const std::string* Text; // in the table
        bool IsBlank;
    };

    void SetTable(std::map<std::string, std::string> table);

    std::map<std::string, std::string> Table;
    std::unordered_map<TextKey, Entry> Entries; // labels ask every frame: one look-up, by number
    Tamber::PluralVariationResolver PluralVariationResolver = nullptr;
    bool HasTable = false;
};

} // namespace Kwex::Valdor
