/*
 * Registers the four Kinomator types with the registry in a single Add call; a new animator type
 * has to join that list.
 */
#include "framework/motion/MotionTypes.h"

#include "engine/base/TypeRegistry.h"
#include "framework/motion/Kinomator.h"
#include "framework/motion/KinomatorChildConfig.h"
#include "framework/motion/KinomatorHolder.h"
#include "framework/motion/KinomatorSequencer.h"

namespace Kwex::Tamber {

void AddMotionTypes(TypeRegistry& types)
{
    types.Add<Kinomator, KinomatorChildConfig, KinomatorHolder, KinomatorSequencer>();
}

} // namespace Kwex::Tamber
