using System.Security.Cryptography;

namespace Marrowick.Server;

/// <summary>
/// Puts a checksum before a record. SQLite checks how its pages hang together, but not what stands in them: one wrong
/// bit would make a record unreadable, or change a number unnoticed.
/// </summary>
internal static class Seal
{
    private const byte Mark = (byte)'#';
    private const int Length = 1 + SHA256.HashSizeInBytes;

    public static byte[] Close<T>(T record)
    {
        var text = JsonForm.Write(record);
        return [Mark, .. SHA256.HashData(text), .. text];
    }

    /// <exception cref="InvalidDataException">It is not what was written.</exception>
    public static T Open<T>(ReadOnlySpan<byte> stored)
    {
        // The first format had none.
        if (stored is [(byte)'{', (byte)'"', ..])
            return JsonForm.Read<T>(stored);
        return stored.Length > Length && stored[1..Length].SequenceEqual(SHA256.HashData(stored[Length..]))
            ? JsonForm.Read<T>(stored[Length..])
            : throw new InvalidDataException($"A {typeof(T).Name} is damaged.");
    }
}
