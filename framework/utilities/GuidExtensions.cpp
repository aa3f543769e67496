/*
 * Derives an identifier from a namespace and a name by hashing both and stamping the version and
 * variant bits on the result.
 */
#include "framework/utilities/GuidExtensions.h"

#include "engine/base/Errors.h"
#include "engine/base/Text.h"
#include "framework/utilities/Hashes.h"

#include <algorithm>

namespace Kwex::Tamber {

Guid GuidExtensions::CreateNameBasedGuidV5(Guid namespaceId, std::string_view name)
{
    if (namespaceId.IsEmpty())
        throw ArgumentError("Value cannot be guid empty. (Parameter 'namespaceId')");
    if (IsBlank(name))
        throw ArgumentError("Value cannot be null or whitespace. (Parameter 'name')");
    // The namespace's bytes go first; another order would give other identifiers.
    const std::string digest = Sha1Digest(std::string(namespaceId.Bytes.begin(), namespaceId.Bytes.end()).append(name));
    Guid guid;
    // Takes the first 16 of the digest's 20 bytes.
    std::copy_n(digest.begin(), guid.Bytes.size(), guid.Bytes.begin());
    guid.Bytes[6] = (guid.Bytes[6] & 0x0F) | 0x50; // version
    guid.Bytes[8] = (guid.Bytes[8] & 0x3F) | 0x80; // variant
    return guid;
}

} // namespace Kwex::Tamber
