#pragma once
#include "engine/base/Shared.h"
#include "framework/utilities/CultureInfo.h"

#include <locale.h>

namespace Kwex::Tamber {

/// Keeps the device's language out of what the program formats and parses. Made on the main thread, whose culture it looks after.
///
/// The system's own functions, and the libraries built on them, write a comma for the decimal point where the culture does; and
/// an input method may set the user's culture for the whole process at any time.
class CultureHandler final : public Shared {
public:
    void UseInvariantCulture(bool useInvariantCulture);
    void RestoreOriginalCulture();

    /// The device's, as it was when this was made.
    const Tamber::CultureInfo& CultureInfo() const { return Captured; }
    std::string RegionInfo() const { return Captured.Region(); }

private:
    const Tamber::CultureInfo Captured = Tamber::CultureInfo::OfSystem();
    const locale_t Original = uselocale(nullptr);
};

} // namespace Kwex::Tamber
