#pragma once
#include "framework/storage/IRoot.h"

namespace Kwex::Tamber {

/// A root that keeps its identity in a plain member. A derived class names IRoot as its base in its description, and "Id"
/// as its own first member, which is where a document has it.
class BaseRoot : public Shared, public IRoot {
public:
    Guid GetId() const override { return Id; }

    Guid Id;

protected:
    explicit BaseRoot(Guid id = {}) : Id(id) {}
};

} // namespace Kwex::Tamber
