#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class ProductStage;

/// A step of the reveal. One serves all products of its kind in turn: its own Init, then Show, Close and Reset.
class ProductBaseController : public Component {
public:
    static void Describe(TypeBuilder<ProductBaseController>& type);

    void Show();
    virtual void Close();
    virtual void Reset() {}

protected:
    virtual void OnIntroCompleted();

    ObjectRef<ProductStage> Stage;
};

} // namespace Kwex::Valdor
