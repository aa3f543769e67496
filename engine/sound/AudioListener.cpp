/*
 * Keeps the listening objects in Audio in step with what is switched on; each owner is added at
 * the end, so the last one is the newest.
 */
#include "engine/sound/AudioListener.h"

#include "engine/host/Engine.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/Audio.h"

namespace Orbis {

void AudioListener::Describe(TypeBuilder<AudioListener>& type)
{
    type.Name("Orbis.AudioListener");
    type.Base<Component>();
}
LIST_TYPE(AudioListener);

void AudioListener::OnEnabled()
{
    Engine::Get<Audio>().Listeners.emplace_back(Owner());
}

void AudioListener::OnDisabled()
{
    // References whose object is gone are dropped along the way.
    std::erase_if(Engine::Get<Audio>().Listeners, [this](const auto& one) { return !one || one.Get() == &Owner(); });
}

} // namespace Orbis
