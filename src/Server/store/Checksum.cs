using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>
/// Checksums for saved state. SQLite checks its page structure, but not the content: a flipped bit could make a state
/// unreadable or change a number unnoticed.
/// </summary>
internal static class Checksum
{
    public static byte[] Of(SavedState state)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{state.PlayerId}/{state.Feature}/"));
        hash.AppendData(Encoding.UTF8.GetBytes(state.Text));
        return hash.GetHashAndReset();
    }
}
