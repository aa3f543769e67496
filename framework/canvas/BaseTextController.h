#pragma once
#include "engine/objects/Component.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// A label, as far as the framework needs to know one.
class BaseTextController : public Component {
public:
    static void Describe(TypeBuilder<BaseTextController>& type)
    {
        type.Name("Kwex.Tamber.Controller.BaseTextController");
        type.Base<Component>();
    }

    virtual void SetText(std::string text) = 0;
};

} // namespace Kwex::Tamber
