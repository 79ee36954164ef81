using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shops that have a clip and a poster, by index.</summary>
internal static class ClipShops
{
    private const string NextKey = "nextClip";

    private static readonly int[] s_VenueIds = [2, 3, 11];

    /// <summary>Number of the server's day, at whose end clips are rewarded again.</summary>
    public static long Today =>
        ServerTimeController.Instance.GetServerTimeMS() / (long)TimeSpan.MillisecondsPerDay;

    /// <summary>Index of the shop whose poster is shown today.</summary>
    public static int OfToday
    {
        get
        {
            var shops = FindWorthShowing();
            return shops[(int)(Today % shops.Length)];
        }
    }

    /// <summary>
    /// Returns the next shop in rotation. With targeting allowed, it is always the one that the player unlocks next.
    /// </summary>
    public static int TakeNext()
    {
        var shops = FindWorthShowing();
        if (PrivacySwitches.InternalTargetedAds && shops.Length < s_VenueIds.Length)
            return shops[0];
        var next = Runtime.Preferences.GetInteger(NextKey);
        Runtime.Preferences.SetInteger(NextKey, (next + 1) % s_VenueIds.Length);
        return shops[next % shops.Length];
    }

    /// <summary>Returns the shops that the player has not unlocked, or all if there are none.</summary>
    private static int[] FindWorthShowing()
    {
        int[] all = [.. Enumerable.Range(0, s_VenueIds.Length)];
        var coming = Array.FindAll(
            all, static shop => PlayerDataController.Instance.GetVenueProgress(s_VenueIds[shop]) is null);
        return coming.Length > 0 ? coming : all;
    }
}
