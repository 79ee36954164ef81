namespace Marrowick.Game;

/// <summary>Keeps the player's way through the VIP levels. There are none yet.</summary>
[Unbuilt("events")]
public sealed class VIPManager : ASingleton<VIPManager>
{
    public event Action? OnSessionRefreshed;

    public VIPSession? CurrentSession { get; private set; }

    public bool m_VIPLevelsUnlocked { get; }

    public bool IsUnlockedAndPopulated() => m_VIPLevelsUnlocked && CurrentSession is not null;

    /// <param name="clean">Levels that were left off begin anew.</param>
    public void RefreshVIPLevels(bool clean, Action<bool>? onComplete = null, bool forceRefresh = false) { }

    public void Reset()
    {
        CurrentSession = null;
        InvokeUtils.ProtectedInvoke(OnSessionRefreshed);
    }

    /// <summary>Seconds.</summary>
    public double GetEventTimeLeft(DateTime now) => 0;
}
