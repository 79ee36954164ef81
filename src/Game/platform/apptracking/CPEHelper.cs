/*
 * Counts level starts in the preferences and tracks an event at two milestones, with the player's
 * age taken from server time.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports the 50th and 100th level start within a player's first seven days.</summary>
public static class CPEHelper
{
    private const string NumLevelsKey = "CPE_num_levels_played";
    /// <summary>
    /// Compared with whole elapsed days, which start at 0: 6 days 23 hours still counts, 7 days
    /// does not.
    /// </summary>
    private const int LastDay = 6;

    public static void OnLevelStarted()
    {
        var numBefore = Runtime.Preferences.GetInteger(NumLevelsKey);
        // The stored count excludes this start, so 49 reports "50x".
        if (GetTimeSinceInstall().Days <= LastDay && numBefore is (49 or 99))
            VeskaAppTrackingManager.Instance.TrackEvent($"CPE_StartLevels_byD7_{numBefore + 1}x");
        Runtime.Preferences.SetInteger(NumLevelsKey, numBefore + 1);
    }

    /// <returns>Zero without a player.</returns>
    public static TimeSpan GetTimeSinceInstall() =>
        PlayerDataController.Instance.Player is { } player
            ? ServerTimeController.Instance.GetServerDateTime() - player.CreatedAt.ToUniversalTime()
            : TimeSpan.Zero;
}
