#include "framework/services/BaseService.h"

#include "engine/base/Checked.h"
#include "engine/base/CodeName.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

BaseService::BaseService(const ServiceUtils& utils)
    : TamberSettings(utils.TamberSettings), ApiCaller(utils.ApiCaller), DeviceInfo(utils.DeviceInfo), FileCache(utils.FileCache),
      HttpCaller(utils.HttpCaller), ImageFetcher(utils.ImageFetcher), SpriteMaker(utils.SpriteMaker),
      StreamingAssetsReader(utils.StreamingAssetsReader), DatabaseManager(utils.DatabaseManager),
      ServiceProvider(utils.ServiceProvider), EmailSender(utils.EmailSender), PersistentDataIO(utils.PersistentDataIO),
      ShareNative(utils.ShareNative), PluginManagers(utils.PluginManagers)
{
}

const Ref<IPluginManager>& BaseService::PluginManagerFor(const std::type_info& type) const
{
    const auto* const found = FindValue(PluginManagers, std::type_index(type));
    if (!found)
        throw NotFoundError(fmt::format("There is no plug-in manager for {}: add it to the bootstrapper's.", CodeNameOf(type)));
    return *found;
}

} // namespace Kwex::Tamber
