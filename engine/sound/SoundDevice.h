#pragma once

#include <AL/alc.h>

#include <future>
#include <memory>
#include <vector>

namespace Orbis {

/// Where sound leaves the program. Private to the sound system and its tests.
///
/// A sound server takes several frames to answer, and one that hangs takes a minute. So nobody waits for it but a thread of its
/// own, which the program's end leaves behind after a moment.
class SoundDevice {
public:
    /// The system's default output, or null if there is none now.
    static std::future<std::unique_ptr<SoundDevice>> OpenDefault();
    static void Close(std::unique_ptr<SoundDevice> device);

    /// Takes over the open device. The attributes are pairs of key and value.
    explicit SoundDevice(ALCdevice* device, std::vector<ALCint> attributes = {});
    SoundDevice(const SoundDevice&) = delete;
    virtual ~SoundDevice();

    /// Once false, it stays so: open another.
    virtual bool IsConnected() const;

    /// Directs the calls of channels to this device; a process may run several engines.
    void MakeCurrent() const;

protected:
    ALCdevice* const Device;

private:
    ALCcontext* Context = nullptr;
};

} // namespace Orbis
