using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Prompt that appears in town by itself, once per session and then not for some days.</summary>
/// <param name="key">Key of the last time in the preferences.</param>
internal sealed class AutoPop(string key)
{
    private const double MillisecondsPerDay = 24 * 60 * 60 * 1000;

    private bool m_PoppedThisSession;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <param name="firstLevel">Level that the player must have reached.</param>
    /// <param name="cooldownInDays">0 disables the prompt.</param>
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

    /// <summary>Called when a new session begins.</summary>
    public void Reset() => m_PoppedThisSession = false;

    /// <summary>Server time in milliseconds; 0 for never.</summary>
    private long LastTime =>
        long.TryParse(Runtime.Preferences.GetText(key), CultureInfo.InvariantCulture, out var time) ? time : 0;
}
