#pragma once
#include "engine/toys/FigureKind.h"

namespace Orbis {

/// A move that lies over the main one where it has curves: the arms throw while the legs run.
struct MoveOverlay {
    const FigureMove* Move;
    float Time;
    float Weight;
};

/// One figure's look and pose, apart from any scene. The kind must outlive it.
class Puppet {
public:
    Puppet(const FigureKind& kind, FigureLook look, const FigureMove& move);

    /// Fades from the present pose within `fade` seconds; starts over if it is the present move.
    void Play(const FigureMove& move, float fade);
    /// The pose at so many seconds into the move. The fade goes by `age`, which differs where the move is paced or begun midway.
    void SetTime(float seconds, float age);
    void SetTime(float seconds) { SetTime(seconds, seconds); }
    /// A move that loops never ends; any other keeps its last pose.
    bool HasEnded() const { return !Move->Loops && Time >= Move->Length; }

    /// From a part's own space to the figure's.
    Matrix PlaceOf(std::size_t part) const;

    /// `whole` gives the figure's detail, material, place, sorting, and whether it casts a shadow at all.
    void AddTo(DrawList& list, const DrawnObject& whole);

    FigureLook Look;
    std::vector<MoveOverlay> Overlays; // from the lowest up

private:
    PartPose PoseOf(std::size_t part) const;
    const Ref<Mesh>& MeshOf(std::size_t part) const;
    Matrix LocalPlaceOf(std::size_t part) const;

    const FigureKind* Kind;
    const FigureMove* Move;
    float Time = 0;
    float Age = 0;
    float FadeLength = 0;
    std::vector<PartPose> FadedFrom;
    std::vector<Matrix> Places; // only kept to spare its allocation
};

} // namespace Orbis
