#pragma once
#include "engine/base/Checked.h"
#include "engine/base/CodeName.h"
#include "framework/api/BaseCrypto.h"
#include "framework/services/BaseApplicationService.h"
#include "framework/settings/AppSettings.h"
#include "tests/support/EngineTest.h"
#include "tests/support/LocalBackend.h"

// All in the header, as the library of test support knows the engine only.

namespace Kwex::Tamber {

/// Stands where the application object would: it holds services, and notes what they ask of it.
class TestApplication final : public Shared, public IServiceProvider, public IBaseApplicationServiceHandler {
public:
    using IServiceProvider::GetService;

    Ref<IService> GetService(const std::type_info& type) const override
    {
        if (!Services.contains(type))
            throw NotFoundError("The test has not added the service " + CodeNameOf(type));
        return Services.at(type);
    }

    void ResetApp() override { Asked.emplace_back("reset"); }
    void OnMessageReceived(const std::string& message) override { Asked.push_back("message " + message); }
    void OnNeedToUpdateApp() override { Asked.emplace_back("update"); }
    void OpenUrl(const std::string& url) override { Asked.push_back("open " + url); }
    void InvalidPlayer() override { Asked.emplace_back("invalid player"); }
    void AppInMaintenance() override { Asked.emplace_back("maintenance"); }
    void RegisterPauseListener(Ref<IPauseListener> listener) override { PauseListeners.push_back(std::move(listener)); }
    void UnRegisterPauseListener(Ref<IPauseListener> listener) override { std::erase(PauseListeners, listener); }
    void SkipPauseOnce(std::source_location) override { Asked.emplace_back("skip pause once"); }

    Ref<ISkipPauseKey> SkipPause(std::source_location) override
    {
        Asked.emplace_back("skip pause");
        const auto key = MakeRef<Key>();
        key->Owner = Ref(this);
        return key;
    }

    std::map<std::type_index, Ref<IService>> Services;
    std::vector<Ref<IPauseListener>> PauseListeners;
    std::vector<std::string> Asked;

private:
    struct Key final : Shared, ISkipPauseKey {
        void Unskip() override { Owner->Asked.emplace_back("unskip"); }
        std::string ToString() const override { return {}; }
        Ref<TestApplication> Owner;
    };
};

/// The real service utilities and an application service, without bootstrapper or screens. A test calls Start, after
/// StartBackend where it needs one, and adds the services that it is about. Tests of the game add its types first.
class ServiceTest : public EngineTest {
protected:
    ~ServiceTest() override { Stop(); }

    void StartBackend()
    {
        Backend.emplace();
        Settings->BaseUrl = Backend->BaseUrl();
        Settings->TrustedAuthority = Backend->AuthorityFile();
    }

    /// Called again it is a reset: new utilities over the same files, and no services but the application's.
    void Start(PluginManagerMap pluginManagers = {})
    {
        Stop();
        const auto crypto = MakeRef<BaseCrypto>(Guid::Parse(Settings->ResponseKey).value());
        Utils = Await(ServiceUtils::Create({.Settings = Settings,
            .ServiceProvider = Application,
            .Crypto = crypto,
            .PluginManagers = std::move(pluginManagers)}));
        Add<IBaseApplicationService, PlainApplicationService>(Application);
    }

    /// Makes the service from the utilities and these arguments, and registers it.
    template <class Interface, class Service, class... Arguments>
    Ref<Service> Add(Arguments&&... arguments)
    {
        const auto service = MakeRef<Service>(Utils, std::forward<Arguments>(arguments)...);
        Application->Services[typeid(Interface)] = service;
        return service;
    }

    void Stop()
    {
        for (const auto& [type, service] : Application->Services)
            if (const auto listener = service.As<IShutdownListener>())
                listener->Shutdown();
        std::exchange(Utils, {}).Shutdown();
        Application->PauseListeners.clear();
        Application->Services.clear();
    }

    std::optional<LocalBackend> Backend;
    const Ref<ITamberSettings> Settings = ReadSettings();
    const Ref<TestApplication> Application = MakeRef<TestApplication>();
    ServiceUtils Utils;

private:
    struct PlainApplicationService final : BaseApplicationService {
        PlainApplicationService(const ServiceUtils& utils, Ref<TestApplication> application)
            : BaseApplicationService(utils, application)
        {
        }
    };

    /// The shipped ones, but with an address where nothing listens, whatever runs on this machine.
    static Ref<ITamberSettings> ReadSettings()
    {
        const std::string text = ReadFile(Engine::Current().Folders.Find("tamber/appsettings.json").value());
        const Ref<ITamberSettings> settings = AppSettings(PluxoConverter::ToPluxo(text)).Get<ITamberSettings>();
        settings->BaseUrl = "https://127.0.0.1:1";
        return settings;
    }
};

} // namespace Kwex::Tamber
