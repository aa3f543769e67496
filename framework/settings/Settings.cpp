/*
 * Describes the settings entries to the type system, which is how the converter fills them from
 * JSON. Members are listed once, on the interface; a concrete class adds its own name and reaches
 * them through its base. The strings are part of the file format, so changing one cuts the link to
 * settings files that already exist, while a C++ member can be renamed freely.
 */
#include "framework/settings/Settings.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void ISettings::Describe(TypeBuilder<ISettings>& type)
{
    // Has no members. AppSettings uses this type to pick the settings classes out of a registry.
    type.Name("Kwex.Tamber.Core.Interface.ISettings");
}

void ITamberSettings::Describe(TypeBuilder<ITamberSettings>& type)
{
    type.Name("Kwex.Tamber.Core.Interface.ITamberSettings");
    // Through this link TamberSettings counts as an ISettings too.
    type.Base<ISettings>();
    type.Member("PrivateName", &ITamberSettings::PrivateName);
    type.Member("FullPackageName", &ITamberSettings::FullPackageName);
    type.Member("AppleAppStoreId", &ITamberSettings::AppleAppStoreId);
    type.Member("SteamId", &ITamberSettings::SteamId);
    type.Member("Version", &ITamberSettings::Version);
    type.Member("BuildNumber", &ITamberSettings::BuildNumber);
    type.Member("BaseUrl", &ITamberSettings::BaseUrl);
    // Not always the value in use: AppSettings clears it when the environment replaces BaseUrl.
    type.Member("HubHost", &ITamberSettings::HubHost);
    type.Member("ProductName", &ITamberSettings::ProductName);
    type.Member("FullProductName", &ITamberSettings::FullProductName);
    type.Member("Environment", &ITamberSettings::Environment);
    type.Member("StoreUrl", &ITamberSettings::StoreUrl);
    type.Member("ContactEmail", &ITamberSettings::ContactEmail);
    type.Member("CanvasWidth", &ITamberSettings::CanvasWidth);
    type.Member("CanvasHeight", &ITamberSettings::CanvasHeight);
    type.Member("TrustedAuthority", &ITamberSettings::TrustedAuthority);
    type.Member("ResponseKey", &ITamberSettings::ResponseKey);
    type.Member("AttributionKey", &ITamberSettings::AttributionKey);
    type.Member("FirebaseProjectId", &ITamberSettings::FirebaseProjectId);
}

void TamberSettings::Describe(TypeBuilder<TamberSettings>& type)
{
    // AppSettings registers this class itself, so it is known even without a registry.
    type.Name("Kwex.Tamber.Core.TamberSettings");
    type.Base<ITamberSettings>();
}

void IBuildInfoSettings::Describe(TypeBuilder<IBuildInfoSettings>& type)
{
    type.Name("Kwex.Tamber.Core.Interface.IBuildInfoSettings");
    type.Base<ISettings>();
    type.Member("BuildDate", &IBuildInfoSettings::BuildDate);
    type.Member("GitHash", &IBuildInfoSettings::GitHash);
}

void BuildInfoSettings::Describe(TypeBuilder<BuildInfoSettings>& type)
{
    type.Name("Kwex.Tamber.Core.BuildInfoSettings");
    type.Base<IBuildInfoSettings>();
}

void IAddressablesSettings::Describe(TypeBuilder<IAddressablesSettings>& type)
{
    // The described name has a Plugins part that the C++ namespace lacks; the settings file must
    // follow the described one.
    type.Name("Kwex.Tamber.Plugins.Addressables.Interface.IAddressablesSettings");
    type.Base<ISettings>();
    type.Member("ContentUrl", &IAddressablesSettings::ContentUrl);
    type.Member("PlatformHosting", &IAddressablesSettings::PlatformHosting);
}

void AddressablesSettings::Describe(TypeBuilder<AddressablesSettings>& type)
{
    type.Name("Kwex.Tamber.Plugins.Addressables.AddressablesSettings");
    type.Base<IAddressablesSettings>();
}

} // namespace Kwex::Tamber
