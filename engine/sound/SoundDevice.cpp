#include "engine/sound/SoundDevice.h"

#include "engine/tasks/Workers.h"

#include <AL/alext.h>

#include <cstdio>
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

static std::unique_ptr<SoundDevice> Open()
{
    HushDriver();
    if (ALCdevice* const device = alcOpenDevice(nullptr))
        return std::make_unique<SoundDevice>(device);
    MakeDriverLookAgain();
    return nullptr;
}

static void LeaveServer(int exitCode, void*);

static Workers& ServerThread()
{
    static Workers* const thread = [] {
        on_exit(&LeaveServer, nullptr);
        return new Workers(1); // for ever, as its destructor would wait
    }();
    return *thread;
}

template <class Work>
static std::future<std::invoke_result_t<Work>> AtServer(Work work)
{
    const auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(work));
    auto result = task->get_future();
    ServerThread().Run([task] { (*task)(); });
    return result;
}

/// The last that the program does: by now all is saved.
static void LeaveServer(int exitCode, void*)
{
    constexpr std::chrono::seconds patience(1);
    if (AtServer([] {}).wait_for(patience) == std::future_status::ready)
        return;
    std::fflush(nullptr);
    std::_Exit(exitCode); // or the library's own end would wait as well
}

std::future<std::unique_ptr<SoundDevice>> SoundDevice::OpenDefault()
{
    return AtServer(&Open);
}

void SoundDevice::Close(std::unique_ptr<SoundDevice> device)
{
    if (alcGetCurrentContext() == device->Context) // not there, where it would race with the next device
        alcMakeContextCurrent(nullptr);
    AtServer([device = std::move(device)]() mutable { device.reset(); });
}

SoundDevice::SoundDevice(ALCdevice* device, std::vector<ALCint> attributes) : Device(device)
{
    // Nothing is placed in space, so the headphone filter would only colour the sound.
    attributes.insert(attributes.end(), {ALC_HRTF_SOFT, ALC_FALSE, 0});
    Context = alcCreateContext(Device, attributes.data());
}

SoundDevice::~SoundDevice()
{
    if (Context)
        alcDestroyContext(Context);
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
