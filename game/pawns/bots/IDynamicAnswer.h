#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Kwex::Valdor {

/// What stands for one answer in the playfield, such as a door, a cannon or a flag. Bots pick their targets among these.
class IDynamicAnswer : public Orbis::Component {
public:
    static void Describe(Orbis::TypeBuilder<IDynamicAnswer>& type);

    virtual bool IsCorrectAnswer() const = 0;
    virtual Orbis::Vector3 GetPosition() const = 0; // in the world
};

} // namespace Kwex::Valdor
