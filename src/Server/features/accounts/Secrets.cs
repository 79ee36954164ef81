using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>Keys and codes. Only their hashes are saved.</summary>
internal static class Secrets
{
    /// <summary>Without those that look alike.</summary>
    private const string Signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    private const string Digits = "0123456789";

    public static string MakeCode(int length = 8) => RandomNumberGenerator.GetString(Signs, length);

    public static string MakeNumber(int length = 6) => RandomNumberGenerator.GetString(Digits, length);

    /// <summary>As players type them: in any case, perhaps with blanks around.</summary>
    public static string HashCode(string code) => Hash(code.Trim().ToUpperInvariant());

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
