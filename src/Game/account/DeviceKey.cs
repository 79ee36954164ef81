using System.Security.Cryptography;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Secret key that identifies the player's device on the server. Anybody who has it can log in as the player, so it is
/// never shown, and is unrelated to the id used in analytics.
/// </summary>
internal static class DeviceKey
{
    private const string Preference = "deviceKey";
    private const int Bytes = 16;

    /// <summary>Writes the key to disk before returning it, because losing it means losing the town.</summary>
    public static string Get()
    {
        var key = Runtime.Preferences.GetText(Preference);
        if (key.Length == 0)
        {
            key = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Bytes));
            Runtime.Preferences.SetText(Preference, key);
            Runtime.Preferences.Flush();
        }
        return key;
    }
}
