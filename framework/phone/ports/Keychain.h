#pragma once
#include "framework/phone/ports/Ports.h"

namespace Kwex::Tamber {

/// Texts that follow the device's owner to other devices. Where there is none, writes do nothing and reads find nothing.
class IKeychain {
public:
    using Simulated = class SimulatedKeychain;

    virtual ~IKeychain() = default;
    virtual bool Exists() const = 0;
    virtual void Save(const std::string& key, const std::string& value) = 0;
    virtual std::string Get(const std::string& key) const = 0;
    virtual void Remove(const std::string& key) = 0;
    virtual void Synchronize() = 0;
};

/// There is none, unless a test says so.
class SimulatedKeychain final : public SimulatedPort, public IKeychain {
public:
    bool Exists() const override { return IsPresent; }
    std::string Get(const std::string& key) const override { return Entries.contains(key) ? Entries.at(key) : ""; }
    void Remove(const std::string& key) override { Entries.erase(key); }
    void Synchronize() override {}

    void Save(const std::string& key, const std::string& value) override
    {
        if (IsPresent)
            Entries[key] = value;
    }

    bool IsPresent = false;
    std::map<std::string, std::string> Entries;
};

} // namespace Kwex::Tamber
