using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Server;

/// <summary>Creates and hashes keys and codes. Only hashes are saved.</summary>
internal static class Secrets
{
    /// <summary>Excludes characters that look alike.</summary>
    private const string CodeCharacters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    private const string Digits = "0123456789";

    public static string MakeCode(int length = 8) => RandomNumberGenerator.GetString(CodeCharacters, length);

    public static string MakeNumber(int length = 6) => RandomNumberGenerator.GetString(Digits, length);

    /// <summary>Ignores case and surrounding blanks.</summary>
    public static string HashCode(string code) => Hash(code.Trim().ToUpperInvariant());

    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
