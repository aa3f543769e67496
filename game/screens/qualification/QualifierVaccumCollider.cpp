/*
 * Passes touches of one intake's trigger on to the machine, along with the point to which that
 * intake draws. It doesn't judge who is touched: Catch sorts out winners and repeated touches.
 */
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/screens/qualification/QualificationCharacter.h"
#include "game/screens/qualification/QualifierVaccum.h"

namespace Kwex::Valdor {

/// The reach of one intake; it stands beside that trigger.
class QualifierVaccumCollider final : public Component {
public:
    static void Describe(TypeBuilder<QualifierVaccumCollider>& type);

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        // Other objects may enter the trigger too; those without a character are ignored.
        if (const auto character = touch.Other.Owner().Find<QualificationCharacter>())
            Vaccum->Catch(*character, *VaccumEntrance);
    }

    ObjectRef<QualifierVaccum> Vaccum;
    // Suck reads its position and rotation at every physics step, so it may move with the intake.
    ObjectRef<SceneObject> VaccumEntrance;
};

void QualifierVaccumCollider::Describe(TypeBuilder<QualifierVaccumCollider>& type)
{
    type.Name("Kwex.Valdor.Controller.QualifierVaccumCollider");
    type.Base<Component>();
    type.Required("Vaccum", &QualifierVaccumCollider::Vaccum);
    type.Required("VaccumEntrance", &QualifierVaccumCollider::VaccumEntrance);
}
LIST_TYPE(QualifierVaccumCollider);

} // namespace Kwex::Valdor
