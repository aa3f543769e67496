#include "game/services/texts/TextDownloaderService.h"

#include "framework/http/IHttpCaller.h"
#include "game/services/ValdorServiceEndPointCode.h"
#include "game/services/config/IConfigService.h"

namespace Kwex::Valdor {

Task<ServiceResponseOf<std::string>> TextDownloaderService::GetDataManagementText()
{
    co_return co_await Download(GetService<IConfigService>()->Config()->Env.ManageDataUrl);
}

Task<ServiceResponseOf<std::string>> TextDownloaderService::Download(std::string url)
{
    const Tamber::BodyResponse response = co_await HttpCaller->GetString(ValdorServiceUriCode::Text_Consent(std::move(url)));
    co_return ServiceResponseOf(response.Data.value_or(""), response);
}

} // namespace Kwex::Valdor
