#pragma once
#include "engine/base/Authored.h"
#include "engine/base/TypeRegistry.h"

namespace Orbis {

/// Fills described values from files that people write. Members that aren't written keep their defaults; "_t" names the
/// type where a base class or interface is expected. It goes on after a mistake, so that one run tells all of them.
class DataReader {
public:
    static constexpr std::string_view TypeTag = "_t";

    /// Without types, a record can only be of the class that its member declares.
    explicit DataReader(const TypeRegistry* types = nullptr) : Types(types) {}

    /// One whole value; throws a DataError with all its mistakes.
    template <class T>
    T Read(const Authored& text)
    {
        T value{};
        Read(text, TypeOf<T>(), &value);
        ThrowMistakes();
        return value;
    }

    /// Notes mistakes, for ThrowMistakes.
    void Read(const Authored& text, const Type& type, void* value);

    /// The members of something that has been read before, and so has those that are required.
    void ReadChanges(const Authored& text, const Type& type, void* instance);

    /// The type that "_t" names, or the expected one. Throws at once.
    const Type& ReadType(const Authored& text, const Type& expected) const;

    /// Runs one step of reading, and notes a DataError instead of passing it on.
    void Attempt(const std::function<void()>& step);
    void ThrowMistakes();

    /// Only a scene knows what a reference means.
    std::function<void(const Authored& text, const Type& type, void* reference)> ReadReference;

    /// Told of every key of an asset that is read, with the type that it must have.
    std::function<void(const Authored& key, const Type& asset)> NoteAsset;

private:
    void ReadValue(const Authored& text, const Type& type, void* value);
    void ReadVector(const Authored& text, const Type& type, void* value);
    void ReadList(const Authored& text, const Type& type, void* value);
    void ReadMap(const Authored& text, const Type& type, void* value);
    void ReadRecord(const Authored& text, const Type& type, void* value);
    void ReadAsset(const Authored& text, const Type& type, void* value) const;
    void ReadMembers(const Authored& text, const Type& type, void* instance);

    const TypeRegistry* Types;
    std::vector<std::string> Mistakes;
};

/// A plain value, such as a colour or an enumeration, in the midst of reading by hand.
template <class T>
T ReadAs(const Authored& text)
{
    return DataReader().Read<T>(text);
}

} // namespace Orbis
