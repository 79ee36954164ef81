using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A question that comes up by itself in town: once in a run of the game, and then not for some days.</summary>
/// <param name="key">Below which the preferences have the time of the last one.</param>
internal sealed class AutoPop(string key)
{
    private const double MillisecondsPerDay = 24 * 60 * 60 * 1000;

    private bool m_PoppedThisSession;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <param name="firstLevel">The player has to have come so far.</param>
    /// <param name="cooldownInDays">0 for a question that never comes.</param>
    public bool IsDue(LevelPath firstLevel, float cooldownInDays) =>
        !m_PoppedThisSession
        && cooldownInDays > 0
        && VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path.CompareTo(firstLevel) >= 0
        && Now >= LastTime + (long)(cooldownInDays * MillisecondsPerDay);

    public void MarkShown()
    {
        m_PoppedThisSession = true;
        Runtime.Preferences.SetText(key, Now.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Another session begins.</summary>
    public void Reset() => m_PoppedThisSession = false;

    /// <summary>Server milliseconds; 0 for never.</summary>
    private long LastTime =>
        long.TryParse(Runtime.Preferences.GetText(key), CultureInfo.InvariantCulture, out var time) ? time : 0;
}
