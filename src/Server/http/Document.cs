using System.Security.Cryptography;

namespace Marrowick.Server;

/// <summary>A file that is handed out as it stands.</summary>
/// <param name="Path">Below the address of all calls.</param>
internal sealed record Document(string Path, string Type, byte[] Content)
{
    public int Version { get; } = BitConverter.ToInt32(SHA256.HashData(Content));
}
