/*
 * Finds, among a step's objects, the one that a timeline is written for, by reference, name or
 * mark.
 */
#include "framework/motion/core/KinomStep.h"

#include "engine/base/Lists.h"

namespace Kwex::Tamber {

ObjInfoAndComponents* KinomStep::FindObject(ObjectType type) const
{
    // With UseFirstChildAsMain, a request for FirstChild returns the entry marked Main; other
    // marks are looked up as given.
    const bool standsIn = type == ObjectType::FirstChild && UseFirstChildAsMain;
    return FindBy(Objects, &ObjInfoAndComponents::ObjectType, standsIn ? ObjectType::Main : type);
}

ObjInfoAndComponents* KinomStep::FindObject(const ObjectAnimationData& data) const
{
    if (data.Obj)
        return FindBy(Objects, &ObjInfoAndComponents::Transform, data.Obj);
    if (data.ObjectType == ObjectType::CustomName)
        return FindBy(Objects, &ObjInfoAndComponents::ObjName, data.ObjectName);
    return FindObject(data.ObjectType);
}

} // namespace Kwex::Tamber
