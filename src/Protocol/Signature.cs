using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Protocol;

/// <summary>Calculates the header "hash", which proves that a request's body belongs to its session.</summary>
public static class Signature
{
    /// <summary>Default for game and server on one machine. Other installations set their own.</summary>
    public const string LocalSalt = "q7VtXn2LcRz9HsYb4KmWf8DgTj3PaNu6EeQk5ZoMi1SxBvGh0CrJwUyFlA7dOp2I";

    /// <summary>The salt of this process, which an environment variable can override.</summary>
    public static string Salt =>
        Environment.GetEnvironmentVariable("MARROWICK_SALT") is { Length: > 0 } own ? own : LocalSalt;

    /// <param name="body">Exactly as sent.</param>
    public static string Of(ReadOnlySpan<byte> body, string sessionId, string salt)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        digest.AppendData(body);
        digest.AppendData(Encoding.UTF8.GetBytes(sessionId));
        digest.AppendData(Encoding.UTF8.GetBytes(salt));
        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }
}
