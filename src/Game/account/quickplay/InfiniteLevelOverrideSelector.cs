/*
 * Picks the level that quick play offers: the server's last one, or a sample from the mock array.
 * The selecting methods only record an index or send a request. The choice reaches the shared
 * status when the cache's RefreshCurrentStatus copies it, calling ApplyMockLevelOverride back
 * while mocking is on. Both filter methods end in SelectLevelOverrideByFilter, which decides
 * between the two sources.
 */
namespace Marrowick.Game;

/// <summary>Keeps the level chosen by the server, and lets developers choose another one.</summary>
public sealed class InfiniteLevelOverrideSelector
{
    private readonly InfiniteQuickPlayCache m_Cache;
    private readonly InfiniteLevelOverride[] m_MockLevelOverrides = InfiniteLevelOverride.MockSampleForClientCheats();
    private readonly LevelPathToListConverter m_LevelPathToListConverter = new();
    private int m_MockLevelOverrideIndex;

    public InfiniteLevelOverrideSelector(InfiniteQuickPlayCache cache)
    {
        m_Cache = cache;
        // The cache's LevelOverrideSelector is still null while this constructor runs, so the
        // cheater may store the cache here but must not read that property yet.
        Cheater = new InfiniteLevelCheater(cache);
    }

    public InfiniteLevelCheater Cheater { get; }

    public InfiniteLevelOverride CurrentServerLevelOverride { get; set; } = new();

    /// <summary>Last filter that a developer has set.</summary>
    public LevelPath LevelPathFilter { get; private set; }

    /// <param name="filter">Ids of 0 match anything.</param>
    public static bool FilterIncludesPath(LevelPath filter, LevelPath candidate) =>
        (filter.venueId <= 0 || filter.venueId == candidate.venueId)
        && (filter.chapterId <= 0 || filter.chapterId == candidate.chapterId)
        && (filter.levelId <= 0 || filter.levelId == candidate.levelId);

    /// <summary>Returns the available choices.</summary>
    public LevelPathToListConverter GetVenueLevelLister()
    {
        // While mocking, each call fills the list from the samples. Otherwise the list keeps its
        // content, such as the chapters that InfiniteLevelCheater.ParseEligibleChapters puts in.
        if (m_Cache.IsMockingServerResponseEnabled())
            m_LevelPathToListConverter.PopulateByLevelPaths(
                Array.ConvertAll(m_MockLevelOverrides, static sample => sample.currentLevelSelection.path));
        return m_LevelPathToListConverter;
    }

    public InfiniteLevelOverride[] GetMockLevelOverrides() => m_MockLevelOverrides;

    public int GetSelectedIndexOfMockLevelOverrides() => m_MockLevelOverrides.Length > 0 ? m_MockLevelOverrideIndex : -1;

    public void SelectMockLevelOverrideByIndex(int index)
    {
        m_MockLevelOverrideIndex = index;
        m_Cache.RefreshCurrentStatus();
    }

    public void ApplyMockLevelOverride()
    {
        // ElementAtOrDefault accepts an index outside the array, also when the array is empty,
        // where indexing would throw.
        if (m_Cache.IsMockingServerResponseEnabled()
            && m_MockLevelOverrides.ElementAtOrDefault(m_MockLevelOverrideIndex) is { } sample)
            m_Cache.GetStatus().levelOverride = sample;
    }

    public void FilterByLevelPath(LevelPath path)
    {
        // Stored first, because the selection can notify listeners before it returns, and they may
        // read LevelPathFilter.
        LevelPathFilter = path;
        SelectLevelOverrideByFilter(new LevelOverrideFilter(path));
    }

    public void SetDifficultyIsHard(bool isHard) => SelectLevelOverrideByFilter(new LevelOverrideFilter(
        m_Cache.GetStatus().levelOverride.currentLevelSelection.path, filtersByIsHard: true, isHard));

    /// <summary>
    /// Tries three cases in order. A current level that fits is kept, and the refresh only notifies
    /// listeners. Without mocking, the path alone goes to the cheater. With mocking, the first
    /// sample that fits is selected; if FindIndex returns -1, nothing changes and no listener is
    /// called.
    /// </summary>
    public void SelectLevelOverrideByFilter(LevelOverrideFilter filter)
    {
        if (filter.IncludesLevelOverride(m_Cache.GetStatus().levelOverride))
            m_Cache.RefreshCurrentStatus();
        else if (!m_Cache.IsMockingServerResponseEnabled())
            Cheater.SetLevelPath(filter.levelPath);
        else if (Array.FindIndex(m_MockLevelOverrides, filter.IncludesLevelOverride) is >= 0 and var index)
            SelectMockLevelOverrideByIndex(index);
    }
}
