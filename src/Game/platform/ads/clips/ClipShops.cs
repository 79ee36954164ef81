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
    public static int OfToday => (int)(Today % s_VenueIds.Length);

    /// <summary>
    /// Returns the next shop in rotation. With targeting allowed, it is the one that the player unlocks next, if any.
    /// </summary>
    public static int TakeNext()
    {
        if (PrivacySwitches.InternalTargetedAds
            && Array.FindIndex(s_VenueIds, static id => PlayerDataController.Instance.GetVenueProgress(id) is null)
                is >= 0 and var coming)
            return coming;
        var next = Runtime.Preferences.GetInteger(NextKey) % s_VenueIds.Length;
        Runtime.Preferences.SetInteger(NextKey, next + 1);
        return next;
    }
}
