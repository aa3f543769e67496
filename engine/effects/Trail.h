#pragma once

#include "engine/effects/Ribbon.h"

namespace Orbis {

/// A band along the way that its object has come lately; it starts at the object. Switching it off clears it.
class Trail final : public Ribbon {
public:
    static void Describe(TypeBuilder<Trail>& type);

    /// After a jump to another place, which should leave no band.
    void Clear() { Marks.clear(); }

    /// While it is off, what was left behind fades away. Switching it on again begins a new band.
    bool IsEmitting = true;
    float Seconds = 0.4f;        ///< how long a place stays in the trail
    float LeastDistance = 0.05f; ///< between the points that it keeps

protected:
    void OnDisabled() override;
    void Advance(float seconds) override;

private:
    struct Mark {
        Vector3 Place;
        float Age;
    };

    void Follow(Vector3 place);
    void ShortenTail();

    std::vector<Mark> Marks; // the newest first
    std::vector<Vector3> Points;
    bool WasEmitting = false;
};

} // namespace Orbis
