/*
 * Offers content for sharing, by the clipboard on a desktop or into a list when simulated.
 */
#include "framework/phone/ports/ShareSheet.h"

#include "engine/platform/Clipboard.h"
#include "framework/logging/Log.h"

namespace Kwex::Tamber {

namespace {

class DesktopShareSheet final : public Shared, public IShareSheet {
public:
    void Show(const ShareOffer& offer) override
    {
        Engine::Get<Clipboard>().SetText(offer.Content);
        // Copying opens nothing, so the log tells where the offer went.
        Log::I("On the clipboard, ready to be pasted: " + offer.Subject);
    }
    bool OnlyCopies() const override { return true; }
};

} // namespace

Ref<IShareSheet> IShareSheet::ForDesktop()
{
    // It has no state, so each caller may get a new one.
    return MakeRef<DesktopShareSheet>();
}

void SimulatedShareSheet::Show(const ShareOffer& offer)
{
    Note("share " + offer.Content);
    Shown.push_back(offer);
}

} // namespace Kwex::Tamber
