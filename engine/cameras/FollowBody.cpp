/*
 * Describes the body that holds the camera at a fixed offset from the trailing point.
 */
#include "engine/cameras/FollowBody.h"

namespace Orbis {

void FollowBody::Describe(TypeBuilder<FollowBody>& type)
{
    type.Name("Orbis.FollowBody");
    type.Base<CameraBody>();
    type.Member("FollowOffset", &FollowBody::FollowOffset);
}
LIST_TYPE(FollowBody);

} // namespace Orbis
