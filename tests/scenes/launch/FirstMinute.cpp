/*
 * Walks through a first launch: the consent screen, the two legal pages behind it, a start that
 * fails on the network and a second try that succeeds. The steps form one strict sequence, since
 * each taps on the screen that the step before it has waited for. The backend's faults are
 * switched from the same sequence, just ahead of the taps that are to meet them.
 */
#include "engine/text/Label.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/screens/webview/WebViewScene.h"
#include "tests/scenes/ApplicationSteps.h"

namespace Kwex::Valdor {
namespace {

class FirstMinuteSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<FirstMinuteSteps>& type)
    {
        type.Name("Tests.FirstMinuteSteps");
        type.Base<ApplicationSteps>();
    }

private:
    bool PlaysTheBoot() const override { return true; }

    Task<> Play() override
    {
        co_await Booted();
        co_await Shown<ConsentScene>();
        co_await Step("read the privacy policy");
        co_await Read("Privacy", "Privacy Policy");
        co_await Step("leave it by its button");
        co_await Tap("Modal/Panel/Head/Leave");
        co_await Shown<ConsentScene>();

        co_await Step("read the terms");
        co_await Read("Terms", "Terms of Service");
        co_await Step("leave them by the back key");
        co_await Hand::Push(Control::Escape);
        co_await Shown<ConsentScene>();

        co_await Step("accept; the backend is slow, and then fails");
        // Both faults are set before the tap that accepts, so that they are in place when the boot
        // goes on.
        Backend->Control("fault config/get late 1500 times 1");
        Backend->Control("fault news/feed drop");
        co_await Tap("Modal/Panel/Action");
        co_await Shown<NetworkErrorScene>();
        co_await Step("try again");
        // The faults go before the tap, or the second try would fail like the first.
        Backend->Control("clear");
        co_await Tap("Modal/Panel/Action");
        co_await WaitUntil(RunningGame::HasBooted, "the game has booted");
    }

    // Leaves the page open, so that the caller can try a different way out each time.
    Task<> Read(std::string link, std::string heading)
    {
        co_await Tap("Modal/Panel/Details/Links/" + link);
        co_await Shown<WebViewScene>();
        // Looked up anew at each poll, because there is no label until the page has come.
        const auto firstLine = [] { return RunningGame::OnTop("Modal/Panel/Frame").FindBelow<Label>(); };
        const std::function<bool()> hasText = [firstLine] { return bool(firstLine()); };
        co_await WaitUntil(hasText, "the page has come");
        Expect(firstLine()->Text() == heading, "it is the page that was asked for");
    }
};

LIST_TYPE(FirstMinuteSteps);

} // namespace
} // namespace Kwex::Valdor
