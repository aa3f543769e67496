#pragma once
#include "engine/base/Ref.h"
#include "framework/Tamber.h"

#include <string>

namespace Kwex::Tamber {

enum class SceneType { Scene, Overlay };

/// Names a screen, and carries what it is opened with.
class ISceneData : public Shared {
public:
    /// Of the file in content/scenes.
    virtual std::string SceneName() const = 0;
};

/// The data of an overlay, which also tells whoever opens it what they get.
template <class OverlayScene>
class IOverlaySceneData : public ISceneData {
public:
    using Controller = OverlayScene;
};

/// What a screen or overlay hands back.
class ISceneDataResult : public Shared {};

} // namespace Kwex::Tamber
