#pragma once
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// Applies the player's choice, which resets the application: also where it is the present one.
class IChangeLocaleService : public virtual Tamber::IService {
public:
    virtual void Change(const Ref<Tamber::ICountry>& country) = 0;
    virtual void Change(const Ref<Tamber::ILanguage>& language) = 0;
};

} // namespace Kwex::Valdor
