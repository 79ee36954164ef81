namespace Marrowick.Game;

/// <summary>What the server has last said about the endless run. It stays locked until somebody asks.</summary>
[Unbuilt("endless")]
public sealed class InfiniteQuickPlayCache : ASingleton<InfiniteQuickPlayCache>
{
    private readonly InfiniteQuickPlayStatus m_Status = new();

    public InfiniteQuickPlayStatus GetStatus() => m_Status;

    public bool IsUnlockedAndPopulated() =>
        m_Status.session.isUnlocked && m_Status.levelOverride.currentLevelSelection.path.IsDefined;
}
