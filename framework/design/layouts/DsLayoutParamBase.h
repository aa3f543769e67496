#pragma once
#include "engine/objects/SceneObject.h"
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// What a layout stores of one component. `Record` has the values, and SaveMyParam and UpdateMyParam to copy them.
template <class Record, class T>
struct DsLayoutParamBase {
    using Target = T;

    ObjectRef<T> Param;

    bool ValidParam() const { return bool(Param); }

    /// Takes the component's present values.
    void SaveParam(ObjectRef<T> param)
    {
        if (!param)
            return;
        Param = param;
        static_cast<Record&>(*this).SaveMyParam();
    }

    /// Writes the values into the component, if it is still there.
    void UpdateParam() const
    {
        if (Param)
            static_cast<const Record&>(*this).UpdateMyParam();
    }
};

/// Only the first record of a kind ever counts. Null where there is none, or its component is gone.
template <class Record>
const Record* ValidParamOf(const std::vector<Record>& records)
{
    return !records.empty() && records.front().ValidParam() ? &records.front() : nullptr;
}

} // namespace Kwex::Tamber
