#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IContactUsService : public virtual Tamber::IService {
public:
    /// Opens the mail program with what support needs to know. Works while the boot is stuck too.
    virtual void SendContactUs(const std::string& playerLocalId) = 0;
};

} // namespace Kwex::Valdor
