using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>File that is served unchanged.</summary>
/// <param name="Path">Relative to the base address.</param>
internal sealed record Document(string Path, string Type, byte[] Content)
{
    /// <summary>Changes with the content. Never negative, because players can read it in the settings.</summary>
    public int Version { get; } = BitConverter.ToInt32(SHA256.HashData(Content)) & int.MaxValue;

    /// <summary>Returns a text, or its id if it does not exist.</summary>
    public string FindText(string id)
    {
        var lines = Encoding.UTF8.GetString(Content).Split('\n');
        return Array.Find(lines, line => line.StartsWith($"{id}=", StringComparison.Ordinal))?[(id.Length + 1)..].TrimEnd('\r') ?? id;
    }
}
