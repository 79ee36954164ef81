using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The shops that have a clip and a poster, by their places in the lists of both.</summary>
internal static class ClipShops
{
    private const string NextKey = "nextClip";

    private static readonly int[] s_VenueIds = [2, 3, 11];

    /// <summary>A new one hangs there each day.</summary>
    public static int OfToday =>
        (int)(ServerTimeController.Instance.GetServerTimeMS() / (long)TimeSpan.MillisecondsPerDay % s_VenueIds.Length);

    /// <summary>
    /// They come in turn. Whoever allows the game to choose sees the next shop that is not open to him yet.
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
