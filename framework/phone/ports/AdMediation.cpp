/*
 * Plays the part of an advert network: it loads, shows and pays for adverts by itself and tells
 * subscribers through Report. Each format has one unit, which normally goes from Idle through
 * Loading and Ready to Showing and back. Load and GetReady start Fill, Show starts Play, and
 * ShowBanner starts the refresh loop; these run on as forgotten tasks. Dismissal and BannerHiding
 * are the stop sources that end them, and Ending holds the result that Play waits for.
 */
#include "framework/phone/ports/AdMediation.h"

#include "engine/base/Guid.h"
#include "engine/base/Random.h"
#include "engine/tasks/Tasks.h"
#include "framework/phone/desktop/HouseAdvert.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Kwex::Tamber {

namespace {

using AdStep = AdReport::Kind;

constexpr TimeSpan BannerLifetime = TimeSpan::FromSeconds(30);

// What networks pay for an advert, in dollars: from less than the lowest tier asks to more than the highest.
constexpr float LeastRevenue = 0.0002f;
constexpr float MostRevenue = 0.03f;

} // namespace

SimulatedAdMediation::SimulatedAdMediation() = default;
SimulatedAdMediation::~SimulatedAdMediation() = default;

void SimulatedAdMediation::Initialize(const MediationSetup& setup)
{
    Note(fmt::format("start adverts with segments {}", setup.Segments));
    IsAskedToStart = true;
    // Runs later, so Initialized is not raised inside this call.
    Later([this] { GetReady(); });
}

void SimulatedAdMediation::SetStalls(bool stalls)
{
    Stalls = stalls;
    Later([this] { GetReady(); });
}

void SimulatedAdMediation::GetReady()
{
    // Queued by both Initialize and SetStalls, in whichever order they come. HasStarted lets it
    // through once, so stalling after the start has no effect.
    if (HasStarted || !IsAskedToStart || Stalls)
        return;
    HasStarted = true;
    Initialized();
    // Loads asked for before the start only marked their unit as Loading; they are filled now.
    for (const auto& [format, unit] : Units)
        if (unit.Now == State::Loading)
            Fill(format).Forget();
}

void SimulatedAdMediation::SetMuted(bool muted)
{
    // Only a change is noted, but an open full-screen advert is told either way.
    if (std::exchange(IsMuted, muted) != muted)
        Note(muted ? "mute adverts" : "unmute adverts");
    if (FullScreen)
        FullScreen->Owner().Find<HouseAdvert>()->SetMuted(muted);
}

void SimulatedAdMediation::ShowDebugger()
{
    Note("show the mediation's debugger");
    PhoneSheet::Open("templates/phone/MediationDebugger.json").SetText("Page/Units", Overview());
}

std::string SimulatedAdMediation::Overview() const
{
    // Indexed by State, so the order must match that enum: Ready is 2 and gives "ready".
    constexpr std::string_view StateNames[] = {"idle", "loading", "ready", "showing"};
    std::string text = fmt::format("mediation: {}{}", HasStarted ? "ready" : "not ready", IsMuted ? ", muted" : "");
    for (const auto& [format, unit] : Units)
        text += fmt::format("\n{} {}: {}", ToWaterfallString(format), unit.Id, StateNames[static_cast<int>(unit.Now)]);
    return text;
}

void SimulatedAdMediation::Dismiss()
{
    // Stopped first, so that Play, woken by Finish below, sees the stop and reports nothing. The
    // fresh source lets later adverts run. Units are cleared last because HideBanner needs the
    // banner's unit.
    std::exchange(Dismissal, {}).request_stop();
    HideBanner("");
    if (Ending)
        Finish(false);
    Units.clear();
}

// Before the start this just marks the unit as Loading, and GetReady fills it. A Ready unit is
// loaded anew; a Showing one keeps its state and the request fails.
void SimulatedAdMediation::Load(AdType format, const std::string& adUnitId)
{
    Note("load advert " + adUnitId);
    Unit& unit = Units[format];
    unit.Id = adUnitId;
    if (unit.Now == State::Showing)
        return Later([=, this] { Report(format, AdStep::LoadFailed, ErrorInfo{ErrorCode::FullscreenAdLoadWhileShowing}); });
    // One that is under way answers this request too.
    if (std::exchange(unit.Now, State::Loading) != State::Loading && HasStarted)
        Fill(format).Forget();
}

Task<> SimulatedAdMediation::Fill(AdType format)
{
    const std::stop_token dismissed = Dismissal.get_token();
    // Copied, so the latency reported below matches the wait even if LoadTime changes meanwhile.
    const TimeSpan loadTime = LoadTime;
    co_await Delay(loadTime, dismissed);
    // The unit may have been destroyed during the wait, and the index below would create it again.
    if (dismissed.stop_requested() || !Units.contains(format))
        co_return;

    Unit& unit = Units[format];
    // A banner is refilled while it shows and must stay Showing, whether or not there is fill.
    if (unit.Now != State::Showing)
        unit.Now = HasFill ? State::Ready : State::Idle;
    if (!HasFill)
        co_return Report(format, AdStep::LoadFailed, ErrorInfo{ErrorCode::NoFill, "No network had an advert."});
    unit.Info = {.NetworkName = "house",
        .CreativeIdentifier = Guid::New().ToDigits(),
        .Revenue = Revenue ? *Revenue : Random::Range(LeastRevenue, MostRevenue),
        .AdFormat = std::string(ToWaterfallString(format)),
        .RevenuePrecision = "exact",
        .WaterfallInfo = {.Name = "local", .LatencyMillis = loadTime.Ticks / TimeSpan::TicksPerMillisecond}};
    Report(format, AdStep::Loaded);
}

bool SimulatedAdMediation::IsReady(AdType format, const std::string& adUnitId) const
{
    const auto unit = Units.find(format);
    return unit != Units.end() && unit->second.Id == adUnitId && unit->second.Now == State::Ready;
}

void SimulatedAdMediation::Show(AdType format, const std::string& adUnitId, const std::string& placement, const std::string&)
{
    Note(fmt::format("show advert {} at {}", adUnitId, placement));
    // AdDisplayFailed here means that nothing stands in the way; it doubles as the error to report
    // when the outcome is DisplayFails.
    const ErrorCode refusal = Ending ? ErrorCode::FullscreenAdAlreadyShowing
        : !IsReady(format, adUnitId) ? ErrorCode::FullscreenAdNotReady
                                     : ErrorCode::AdDisplayFailed;
    Unit& unit = Units[format];
    unit.Id = adUnitId;
    unit.Info.Placement = placement;
    if (refusal != ErrorCode::AdDisplayFailed || Outcome == AdOutcome::DisplayFails) {
        // A failed attempt uses up a ready advert: it must be loaded again.
        if (unit.Now == State::Ready)
            unit.Now = State::Idle;
        return Later([=, this] { Report(format, AdStep::DisplayFailed, ErrorInfo{refusal, "The advert could not be shown."}); });
    }
    unit.Now = State::Showing;
    Play(format).Forget();
}

Task<> SimulatedAdMediation::Play(AdType format)
{
    const std::stop_token dismissed = Dismissal.get_token();
    // The local copy stays usable after Finish has emptied Ending, which also marks that a
    // full-screen advert is showing. With Held nothing sets the result until Finish does.
    const TaskSource<bool> ending = Ending.emplace();
    if (Outcome == AdOutcome::OnScreen) {
        FullScreen = HouseAdvert::Show(format == AdType::Rwd, IsMuted, ending);
        CountClicks(*FullScreen, format);
    } else if (Outcome != AdOutcome::Held) {
        ending.TrySet(Outcome == AdOutcome::Watched);
    }

    co_await NextPost();
    if (dismissed.stop_requested())
        co_return;
    Report(format, AdStep::Displayed);
    Report(format, AdStep::RevenuePaid);

    const bool isWatched = co_await ending.Task();
    co_await NextPost();
    if (dismissed.stop_requested())
        co_return;
    // Cleared before the last reports, so a listener that loads the next advert on Hidden finds
    // the unit Idle; Load refuses one that is Showing.
    Ending.reset();
    Units[format].Now = State::Idle;
    if (isWatched && format == AdType::Rwd)
        Report(format, AdStep::RewardReceived);
    Report(format, AdStep::Hidden);
}

void SimulatedAdMediation::Finish(bool isWatched)
{
    if (!Ending)
        throw InvalidOperationError("No advert is showing.");
    // Emptied before the result is set, so a second Finish throws.
    std::exchange(Ending, std::nullopt)->TrySet(isWatched);
    if (FullScreen)
        FullScreen->Close();
}

void SimulatedAdMediation::CreateBanner(const std::string& adUnitId, const BannerSetup& setup)
{
    Load(AdType::Banner, adUnitId);
    Units[AdType::Banner].Position = setup.Position;
}

void SimulatedAdMediation::ShowBanner(const std::string& adUnitId, const std::string& placement)
{
    Unit& unit = Units[AdType::Banner];
    unit.Info.Placement = placement;
    // A repeated call changes the placement but starts no second refresh loop.
    if (std::exchange(unit.Now, State::Showing) == State::Showing)
        return;
    Note(fmt::format("show banner {} at {}", adUnitId, placement));
    if (Outcome == AdOutcome::OnScreen) {
        Strip = HouseAdvert::ShowBanner(unit.Position);
        CountClicks(*Strip, AdType::Banner);
    }
    RefreshBanner(BannerHiding.get_token()).Forget();
}

Task<> SimulatedAdMediation::RefreshBanner(std::stop_token hidden)
{
    // The first payment comes after a full lifetime: a banner hidden after 70 seconds has paid
    // twice, at 30 and at 60.
    co_await Delay(BannerLifetime, hidden);
    while (!hidden.stop_requested()) {
        Report(AdType::Banner, AdStep::RevenuePaid);
        Fill(AdType::Banner).Forget();
        co_await Delay(BannerLifetime, hidden);
    }
}

void SimulatedAdMediation::HideBanner(const std::string&)
{
    const auto unit = Units.find(AdType::Banner);
    if (unit == Units.end() || unit->second.Now != State::Showing)
        return;
    Note("hide banner " + unit->second.Id);
    unit->second.Now = State::Ready;
    // The next ShowBanner needs a token that isn't stopped yet, so the source is replaced as it is
    // stopped.
    std::exchange(BannerHiding, {}).request_stop();
    if (Strip)
        Strip->Close();
}

void SimulatedAdMediation::DestroyBanner(const std::string& adUnitId)
{
    // Hiding needs the unit, so it comes before the erasure.
    HideBanner(adUnitId);
    Note("destroy banner " + adUnitId);
    Units.erase(AdType::Banner);
}

void SimulatedAdMediation::CountClicks(PhoneSheet& advert, AdType format)
{
    advert.Tapped.Subscribe(advert, [=, this] { Report(format, AdStep::Clicked); });
}

void SimulatedAdMediation::Report(AdType format, AdReport::Kind step, std::optional<ErrorInfo> error)
{
    // Without a unit the report is dropped. A failed load carries an empty AdInfo, as the unit may
    // still hold the previous advert's.
    if (const auto unit = Units.find(format); unit != Units.end())
        Reports(format)({step, unit->second.Id, step == AdStep::LoadFailed ? AdInfo() : unit->second.Info, std::move(error)});
}

} // namespace Kwex::Tamber
