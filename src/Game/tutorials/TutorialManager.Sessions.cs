/*
 * Keeps the substitutes for store recommendations, level-finish stats and global store tiles, one
 * session each. An Override method builds a session from its step only while none is open, so a
 * second step changes nothing until the matching Remove method has cleared the first. The
 * post-level context works differently: it has no such guard, and each non-null set of parameters
 * goes to its Setup.
 */
namespace Marrowick.Game;

/// <remarks>Values that a tutorial shows in place of the player's own.</remarks>
public sealed partial class TutorialManager
{
    private TutorialVenueStoreRecSession m_VenueStoreRecSession;
    private TutorialOverrideLevelFinishStatsSession m_LevelFinishStatsSession;
    private TutorialOverrideGlobalStoreTilesSession m_GlobalStoreTilesSession;
    private TutorialPostLevelContext m_PostLevelContext;

    public TutorialVenueStoreRecSession VenueStoreRecSession => m_VenueStoreRecSession;

    public TutorialOverrideLevelFinishStatsSession LevelFinishStatsSession => m_LevelFinishStatsSession;

    public TutorialOverrideGlobalStoreTilesSession GlobalStoreTilesSession => m_GlobalStoreTilesSession;

    public TutorialPostLevelContext PostLevelContext => m_PostLevelContext;

    // The first step that sets an override keeps it.

    public void OverrideVenueStoreRecommendations(TutorialEntity step)
    {
        if (!m_VenueStoreRecSession.HasSession)
            m_VenueStoreRecSession = new(step);
    }

    public void RemoveOverrideVenueStoreRecommendations() => m_VenueStoreRecSession.ClearSession();

    public void OverrideLevelFinishStats(TutorialEntity step)
    {
        if (!m_LevelFinishStatsSession.HasSession)
            m_LevelFinishStatsSession = new(step);
    }

    public void RemoveOverrideLevelFinishStats() => m_LevelFinishStatsSession.ClearSession();

    public void OverrideGlobalStoreTiles(TutorialEntity step)
    {
        if (!m_GlobalStoreTilesSession.HasSession)
            m_GlobalStoreTilesSession = new(step);
    }

    public void RemoveOverrideGlobalStoreTiles() => m_GlobalStoreTilesSession.ClearSession();

    /// <summary>Sets the context of the next return to town, which may be after the tutorial's end.</summary>
    public void SetPostLevelContext(IReadOnlyDictionary<string, string>? parameters)
    {
        // Null leaves the earlier context as it was; it does not clear it.
        if (parameters is not null)
            m_PostLevelContext.Setup(parameters);
    }

    /// <summary>
    /// Clears the three overrides, whichever steps opened them. The post-level context is left out,
    /// because it may still be needed after the tutorial's end.
    /// </summary>
    private void CloseSessions()
    {
        RemoveOverrideVenueStoreRecommendations();
        RemoveOverrideLevelFinishStats();
        RemoveOverrideGlobalStoreTiles();
    }
}
