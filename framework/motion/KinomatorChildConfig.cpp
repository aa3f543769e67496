/*
 * Makes the marker known to files by name; its flag starts out true, so an entry without members
 * suffices.
 */
#include "framework/motion/KinomatorChildConfig.h"

namespace Kwex::Tamber {

void KinomatorChildConfig::Describe(TypeBuilder<KinomatorChildConfig>& type)
{
    type.Name("Kwex.Tamber.Kelto.Kinom.KinomatorChildConfig");
    type.Base<KeltoViewBase>();
    type.Member("IgnoredAsFirstChild", &KinomatorChildConfig::IgnoredAsFirstChild);
}
LIST_TYPE(KinomatorChildConfig);

} // namespace Kwex::Tamber
