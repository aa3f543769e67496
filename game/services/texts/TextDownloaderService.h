#pragma once
#include "game/services/GameService.h"
#include "game/services/texts/ITextDownloaderService.h"

namespace Kwex::Valdor {

class TextDownloaderService final : public GameService, public ITextDownloaderService {
public:
    using GameService::GameService;

    Task<ServiceResponseOf<std::string>> GetConsentText(std::string consentUrl) override
    {
        return Download(std::move(consentUrl));
    }
    Task<ServiceResponseOf<std::string>> GetDataManagementText() override;

private:
    Task<ServiceResponseOf<std::string>> Download(std::string url);
};

} // namespace Kwex::Valdor
