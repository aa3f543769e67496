#include "engine/sound/SoundDevice.h"

#include <AL/alext.h>

#include <cstdlib>
#include <dlfcn.h>

namespace Orbis {

static void SayNothing(const char*, int, const char*, int, const char*, ...) {}

/// Without a device ALSA prints eight lines at each try, where we say one. Who raises OpenAL's log level gets them all.
static void HushDriver()
{
    const auto setHandler = reinterpret_cast<int (*)(decltype(&SayNothing))>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"));
    const char* const level = std::getenv("ALSOFT_LOGLEVEL");
    if (setHandler && (!level || *level == '0'))
        setHandler(&SayNothing);
}

/// OpenAL stays with ALSA if no sound server ran at the start. ALSA can reach one too, but looks for it only once.
static void MakeDriverLookAgain()
{
    if (const auto forget = reinterpret_cast<int (*)()>(dlsym(RTLD_DEFAULT, "snd_config_update_free_global")))
        forget();
}

std::unique_ptr<SoundDevice> SoundDevice::OpenDefault()
{
    HushDriver();
    if (ALCdevice* const device = alcOpenDevice(nullptr))
        return std::make_unique<SoundDevice>(device);
    MakeDriverLookAgain();
    return nullptr;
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
