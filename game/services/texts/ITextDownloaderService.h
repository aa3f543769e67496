#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The long texts that the backend keeps at addresses of their own.
class ITextDownloaderService : public virtual Tamber::IService {
public:
    virtual Task<ServiceResponseOf<std::string>> GetConsentText(std::string consentUrl) = 0;
    virtual Task<ServiceResponseOf<std::string>> GetDataManagementText() = 0;
};

} // namespace Kwex::Valdor
