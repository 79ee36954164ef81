using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>
/// SQLite checks how its pages hang together, but not what stands in them: one wrong bit would make a state unreadable,
/// or change a number unnoticed.
/// </summary>
internal static class Checksum
{
    public static byte[] Of(SavedState state) =>
        SHA256.HashData(Encoding.UTF8.GetBytes($"{state.PlayerId}/{state.Feature}/{state.Text}"));
}
