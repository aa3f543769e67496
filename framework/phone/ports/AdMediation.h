#pragma once
#include "engine/base/Colour.h"
#include "engine/objects/Event.h"
#include "engine/objects/ObjectRef.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ports/AdInfo.h"
#include "framework/phone/ports/AdType.h"
#include "framework/phone/ports/Ports.h"

#include <optional>
#include <stop_token>

namespace Kwex::Tamber {

class PhoneSheet;

/// One step in the life of an advert.
struct AdReport {
    enum class Kind {
        Loaded,
        LoadFailed,
        Displayed,
        DisplayFailed,
        Clicked,
        Hidden,
        RewardReceived,
        RevenuePaid,
        ReviewCreativeId,
        Expanded,
        Collapsed
    };

    Kind Step = Kind::Loaded;
    std::string AdUnitId;
    AdInfo Info;
    std::optional<ErrorInfo> Error;
};

struct MediationSetup {
    std::map<std::string, std::string> ExtraParameters;
    std::map<int, std::vector<int>> Segments;
};

struct BannerSetup {
    std::string CustomData;
    BannerPosition Position = BannerPosition::TopCenter;
    std::map<std::string, std::string> ExtraParameters;
    Colour BackgroundColor;
};

/// The networks that show adverts. A load may be asked for before they are ready, and is answered then.
class IAdMediation {
public:
    using Simulated = class SimulatedAdMediation;

    virtual ~IAdMediation() = default;

    virtual void SetUserId(const std::string& userId) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void Initialize(const MediationSetup& setup) = 0;
    virtual void SetMuted(bool muted) = 0;

    /// Whether the networks may follow the player across programs.
    virtual void SetAdvertiserTrackingEnabled(bool enabled) = 0;
    virtual void ShowDebugger() = 0;

    /// The application goes: what is on the screen closes, and what is under way reports nothing more.
    virtual void Dismiss() = 0;

    // Interstitial and rewarded.
    virtual void Load(AdType format, const std::string& adUnitId) = 0;
    virtual bool IsReady(AdType format, const std::string& adUnitId) const = 0;
    virtual void Show(AdType format, const std::string& adUnitId, const std::string& placement, const std::string& customData)
        = 0;

    /// Hidden at first. It loads by itself, again and again.
    virtual void CreateBanner(const std::string& adUnitId, const BannerSetup& setup) = 0;
    virtual void ShowBanner(const std::string& adUnitId, const std::string& placement) = 0;
    virtual void HideBanner(const std::string& adUnitId) = 0;
    virtual void DestroyBanner(const std::string& adUnitId) = 0;

    /// Each report goes to all subscribers of its format.
    Event<const AdReport&>& Reports(AdType format) { return ReportsByFormat[format]; }

    Event<> Initialized;

private:
    std::map<AdType, Event<const AdReport&>> ReportsByFormat;
};

/// How the simulated player deals with a full-screen advert.
enum class AdOutcome {
    Watched,
    ClosedEarly,
    DisplayFails,
    Held,     // it stays until Finish
    OnScreen, // a house advert, for a real player
};

/// Serves house adverts, one unit a format.
class SimulatedAdMediation final : public SimulatedPort, public IAdMediation {
public:
    SimulatedAdMediation();
    ~SimulatedAdMediation() override;

    void SetUserId(const std::string& userId) override { Note("adverts are for " + userId); }
    bool IsInitialized() const override { return HasStarted; }
    void Initialize(const MediationSetup& setup) override;
    void SetMuted(bool muted) override;
    void SetAdvertiserTrackingEnabled(bool enabled) override
    {
        Note(enabled ? "adverts may track the player" : "adverts may not track the player");
    }
    void ShowDebugger() override;
    void Dismiss() override;
    void Load(AdType format, const std::string& adUnitId) override;
    bool IsReady(AdType format, const std::string& adUnitId) const override;
    void Show(AdType format, const std::string& adUnitId, const std::string& placement, const std::string& customData) override;
    void CreateBanner(const std::string& adUnitId, const BannerSetup& setup) override;
    void ShowBanner(const std::string& adUnitId, const std::string& placement) override;
    void HideBanner(const std::string& adUnitId) override;
    void DestroyBanner(const std::string& adUnitId) override;

    /// While it stalls the mediation doesn't get ready.
    void SetStalls(bool stalls);

    /// Closes the advert that is held or on the screen. Throws where there is none.
    void Finish(bool isWatched);

    /// A line for each unit, with its state.
    std::string Overview() const;

    // How the next adverts go.
    AdOutcome Outcome = Simulator::HasPlayer() ? AdOutcome::OnScreen : AdOutcome::Watched;
    bool HasFill = true;
    TimeSpan LoadTime;
    std::optional<double> Revenue; // else some are worth more than others

    bool IsMuted = false;

private:
    enum class State { Idle, Loading, Ready, Showing };

    struct Unit {
        std::string Id;
        State Now = State::Idle;
        AdInfo Info;
        BannerPosition Position = BannerPosition::TopCenter;
    };

    void GetReady();
    Task<> Fill(AdType format);
    Task<> Play(AdType format);
    Task<> RefreshBanner(std::stop_token hidden);
    void CountClicks(PhoneSheet& advert, AdType format);
    void Report(AdType format, AdReport::Kind step, std::optional<ErrorInfo> error = std::nullopt);

    std::map<AdType, Unit> Units;
    std::optional<TaskSource<bool>> Ending; // of the full-screen advert: whether it was watched
    ObjectRef<PhoneSheet> FullScreen;
    ObjectRef<PhoneSheet> Strip;
    std::stop_source Dismissal;
    std::stop_source BannerHiding;
    bool IsAskedToStart = false;
    bool HasStarted = false;
    bool Stalls = false;
};

} // namespace Kwex::Tamber
