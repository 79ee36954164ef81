using System.Security.Cryptography;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// By this the server knows the player's device. Whoever has it can log in as he, so it is shown nowhere and has nothing
/// in common with the id that reports bear.
/// </summary>
internal static class DeviceKey
{
    private const string Preference = "deviceKey";
    private const int Bytes = 16;

    /// <summary>On the disk before anybody hears of it: a player would lose his town with it.</summary>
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
