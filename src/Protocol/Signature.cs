using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Protocol;

/// <summary>
/// What a call carries in its header "hash": shows that its body comes from the session that it names.
/// </summary>
public static class Signature
{
    /// <summary>For a server and a game on one machine. Others are given their own.</summary>
    public const string LocalSalt = "q7VtXn2LcRz9HsYb4KmWf8DgTj3PaNu6EeQk5ZoMi1SxBvGh0CrJwUyFlA7dOp2I";

    /// <summary>What game and server of this process sign with: the environment may give them their own.</summary>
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
