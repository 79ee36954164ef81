namespace Marrowick.Game;

/// <summary>Tells the player of progress in a banner, unless something holds it back. There is none yet.</summary>
public sealed class ProgressToasterController : ASingleton<ProgressToasterController>
{
    private int m_NumInhibitors;

    public void InihibitToasters() => m_NumInhibitors++;

    public void AllowToasters() => m_NumInhibitors = Math.Max(m_NumInhibitors - 1, 0);

    [Unbuilt("quests")]
    public void ShowToasterIfAppropriate(bool forQuests, bool forDailyGoals) { }

    /// <summary>Goals of the day may have been reached elsewhere.</summary>
    [Unbuilt("quests")]
    public void RefreshDailyGoalsAndToast() { }
}
