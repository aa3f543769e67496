#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IAdService : public virtual Tamber::IService {
public:
    virtual void SetAdsMuted(bool muted) = 0;
};

} // namespace Kwex::Valdor
