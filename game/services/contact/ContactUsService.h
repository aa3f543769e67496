/*
 * Sends a support mail on request; it adds no state of its own and composes the body anew each
 * time.
 */
#pragma once
#include "game/services/GameService.h"
#include "game/services/contact/IContactUsService.h"

namespace Kwex::Valdor {

class ContactUsService final : public GameService, public IContactUsService {
public:
    using GameService::GameService;

    void SendContactUs(const std::string& playerLocalId) override;

private:
    std::string Body(const std::string& playerLocalId) const;
};

} // namespace Kwex::Valdor
