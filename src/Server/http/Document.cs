using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>A file that is handed out as it stands.</summary>
/// <param name="Path">Below the address of all calls.</param>
internal sealed record Document(string Path, string Type, byte[] Content)
{
    public int Version { get; } = BitConverter.ToInt32(SHA256.HashData(Content));

    /// <summary>One of its texts, as it is written there; the id if there is none.</summary>
    public string FindText(string id)
    {
        var lines = Encoding.UTF8.GetString(Content).Split('\n');
        return Array.Find(lines, line => line.StartsWith($"{id}=", StringComparison.Ordinal))?[(id.Length + 1)..].TrimEnd('\r') ?? id;
    }
}
