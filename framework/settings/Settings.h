#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Shared.h"
#include "framework/Tamber.h"

#include <string>

// The entries of the settings file. An interface holds an entry's members, and its described name is the entry's key; the
// class below it is what the entry's "_t" names.

namespace Kwex::Tamber {

struct ISettings {
    static void Describe(TypeBuilder<ISettings>& type);
    virtual ~ISettings() = default;
};

struct ITamberSettings : ISettings {
    static void Describe(TypeBuilder<ITamberSettings>& type);

    std::string PrivateName; // of the program's folder below the persistent data
    std::string FullPackageName;
    std::string AppleAppStoreId;
    std::string SteamId;
    std::string Version;
    int BuildNumber = 0;
    std::string BaseUrl; // VALDOR_BASE_URL overrides it
    std::string HubHost; // empty where the hub lives on the API's
    std::string ProductName;
    std::string FullProductName;
    std::string Environment;
    std::string StoreUrl;
    std::string ContactEmail; // of support
    int CanvasWidth = 0;
    int CanvasHeight = 0;

    /// A PEM file of an authority to trust besides the system's, or empty. VALDOR_AUTHORITY overrides it.
    std::string TrustedAuthority;

    /// The Guid that the backend encrypts its answers with. Never log it.
    std::string ResponseKey;

    /// The developer key of the attribution service. Never log it.
    std::string AttributionKey;

    std::string FirebaseProjectId;
};

struct TamberSettings final : Shared, ITamberSettings {
    static void Describe(TypeBuilder<TamberSettings>& type);
};

struct IBuildInfoSettings : ISettings {
    static void Describe(TypeBuilder<IBuildInfoSettings>& type);

    DateTime BuildDate;
    std::string GitHash;
};

struct BuildInfoSettings final : Shared, IBuildInfoSettings {
    static void Describe(TypeBuilder<BuildInfoSettings>& type);
};

struct IAddressablesSettings : ISettings {
    static void Describe(TypeBuilder<IAddressablesSettings>& type);

    std::string ContentUrl;
    bool PlatformHosting = false; // the content ships in the asset pack, wherever ContentUrl points
};

struct AddressablesSettings final : Shared, IAddressablesSettings {
    static void Describe(TypeBuilder<AddressablesSettings>& type);
};

} // namespace Kwex::Tamber
