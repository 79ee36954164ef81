/*
 * Keeps the last viewed VIP level in device preferences and compares it with the session's current
 * level to choose the state of the level screen. VIPManager's session event feeds in the event id
 * and current level. Read the states before calling CopyCurrentToLastAfterPopulated, because
 * afterwards both levels match and the comparison gives Idle.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stores on this device the VIP level that the player last saw.</summary>
public sealed class VIPLastLevelIntroDisplayed
{
    private const string kEventIdKey = "VipLevelIntro:LastEventId";
    private const string kLevelKey = "VipLevelIntro:LastLevelViewed";

    private readonly VIPManager m_Manager;
    private int m_CurrentLevel;

    public VIPLastLevelIntroDisplayed(VIPManager manager)
    {
        m_Manager = manager;
        manager.OnSessionRefreshed += SetEventAndLevelBySession;
    }

    public void SetEventAndLevelBySession() =>
        SetEventAndLevel(m_Manager.CurrentSession?.eventId ?? 0, m_Manager.CurrentSession?.currentLevel ?? 0);

    /// <summary>A new event starts at level 0.</summary>
    public void SetEventAndLevel(int eventId, int level)
    {
        // Compare before the new id is stored, or the change would go unnoticed. A null session
        // counts as event 0.
        if (Runtime.Preferences.GetInteger(kEventIdKey, 0) != eventId)
            Runtime.Preferences.SetInteger(kLevelKey, 0);
        Runtime.Preferences.SetInteger(kEventIdKey, eventId);
        m_CurrentLevel = level;
    }

    public int PopulateLastLevelViewed() => Runtime.Preferences.GetInteger(kLevelKey, 0);

    public VIPLevelIntroState PopulateIntroState() =>
        PopulateLastLevelViewed() > 0 || m_CurrentLevel > 0 ? VIPLevelIntroState.Reenter : VIPLevelIntroState.Intro;

    /// <summary>
    /// With 3 stored, a current level of 4 gives Advance, 3 gives Idle and 0 gives Fail.
    /// </summary>
    public VIPLevelIntroState PopulateAdvanceOrFailState() => m_CurrentLevel.CompareTo(PopulateLastLevelViewed()) switch
    {
        < 0 => VIPLevelIntroState.Fail,
        0 => VIPLevelIntroState.Idle,
        > 0 => VIPLevelIntroState.Advance,
    };

    public void CopyCurrentToLastAfterPopulated() => Runtime.Preferences.SetInteger(kLevelKey, m_CurrentLevel);
}
