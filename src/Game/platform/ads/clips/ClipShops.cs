using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shops that have a clip and a poster, by index.</summary>
internal static class ClipShops
{
    private const string NextKey = "nextClip";

    private static readonly int[] s_VenueIds = [2, 3, 11];

    /// <summary>Index of the shop whose poster is shown today.</summary>
    public static int OfToday =>
        (int)(ServerTimeController.Instance.GetServerTimeMS() / (long)TimeSpan.MillisecondsPerDay % s_VenueIds.Length);

    /// <summary>
    /// Returns the next shop in rotation. With targeting allowed, prefers the next shop that the player has not
    /// unlocked.
    /// </summary>
    public static int TakeNext()
    {
        var player = PlayerDataController.Instance;
        var coming = PrivacySwitches.InternalTargetedAds
            ? Array.FindIndex(s_VenueIds, id => player.GetVenueProgress(id) is null)
            : -1;
        if (coming >= 0)
            return coming;
        var next = Runtime.Preferences.GetInteger(NextKey) % s_VenueIds.Length;
        Runtime.Preferences.SetInteger(NextKey, next + 1);
        return next;
    }
}
