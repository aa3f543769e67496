#include "engine/sound/SoundDevice.h"

#include <AL/alext.h>

namespace Orbis {

std::unique_ptr<SoundDevice> SoundDevice::OpenDefault()
{
    ALCdevice* const device = alcOpenDevice(nullptr);
    return device ? std::make_unique<SoundDevice>(device) : nullptr;
}

SoundDevice::SoundDevice(ALCdevice* device, std::vector<ALCint> attributes) : Device(device)
{
    // Nothing is placed in space, so the headphone filter would only colour the sound.
    attributes.insert(attributes.end(), {ALC_HRTF_SOFT, ALC_FALSE, 0});
    Context = alcCreateContext(Device, attributes.data());
}

SoundDevice::~SoundDevice()
{
    if (Context) {
        if (alcGetCurrentContext() == Context)
            alcMakeContextCurrent(nullptr);
        alcDestroyContext(Context);
    }
    alcCloseDevice(Device);
}

bool SoundDevice::IsConnected() const
{
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(Device, ALC_CONNECTED, 1, &isConnected);
    return Context && isConnected;
}

void SoundDevice::MakeCurrent() const
{
    if (alcGetCurrentContext() != Context)
        alcMakeContextCurrent(Context);
}

} // namespace Orbis
