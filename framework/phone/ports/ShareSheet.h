#pragma once
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

struct ShareOffer {
    std::string Title; // of the sheet
    std::string MimeType;
    std::string Subject;
    std::string Content; // the text, or the address of the file

    bool operator==(const ShareOffer&) const = default;
};

/// Offers something to other apps. Nobody learns whether the player passed it on. A desktop puts it on the clipboard.
class IShareSheet {
public:
    using Simulated = class SimulatedShareSheet;
    static Ref<IShareSheet> ForDesktop();

    virtual ~IShareSheet() = default;
    virtual void Show(const ShareOffer& offer) = 0;

    /// Whether nothing opens, so that the game itself must say where the offer went.
    virtual bool OnlyCopies() const { return false; }
};

class SimulatedShareSheet final : public SimulatedPort, public IShareSheet {
public:
    void Show(const ShareOffer& offer) override;
    bool OnlyCopies() const override { return IsClipboard; }

    std::vector<ShareOffer> Shown;
    bool IsClipboard = false; // as a desktop's
};

} // namespace Kwex::Tamber
