#pragma once
#include "game/services/GameService.h"
#include "game/services/texts/IChangeLocaleService.h"

namespace Kwex::Valdor {

class ChangeLocaleService final : public GameService, public IChangeLocaleService {
public:
    using GameService::GameService;

    void Change(const Ref<Tamber::ICountry>& country) override;
    void Change(const Ref<Tamber::ILanguage>& language) override;
};

} // namespace Kwex::Valdor
