/*
 * Turns chapter or level paths into a sorted tree of venue, chapter and level ids, from which the
 * List methods answer. AllocByVenuesConfig feeds PopulateByChapterPaths, which expands chapters
 * into the levels that pass IsIncluded, sorts them and hands them to PopulateByLevelPaths. That
 * method rebuilds the tree and the flat LevelPaths through AddLevelPath. Populate before listing;
 * until then the lists hold just the "any" id.
 */
namespace Marrowick.Game;

/// <summary>Groups levels into venues, chapters and levels for dropdowns. Each list begins with "any".</summary>
/// <param name="includesNonInfiniteLevels">Includes levels that quick play never chooses.</param>
/// <param name="levelTypesToAllow">Empty for all types.</param>
public sealed class LevelPathToListConverter(
    bool includesNonInfiniteLevels, params IReadOnlyCollection<Level.LevelType> levelTypesToAllow)
{
    /// <summary>Id for any venue, chapter or level.</summary>
    public const int kUndefinedId = 0;

    /// <summary>Level ids by venue and chapter.</summary>
    private readonly SortedDictionary<int, SortedDictionary<int, SortedSet<int>>> m_Venues = [];

    private readonly List<LevelPath> m_LevelPaths = [];

    public LevelPathToListConverter() : this(false) { }

    public IReadOnlyList<LevelPath> LevelPaths => m_LevelPaths;

    public void AllocByVenuesConfig(IVenuesConfig venuesConfig)
    {
        var venues = new List<Venue>();
        venuesConfig.AddVenues(venues);
        PopulateByChapterPaths(venues.SelectMany(static venue => venue.AllocChapterPaths()), venuesConfig);
    }

    public void PopulateByChapterPaths(IEnumerable<ChapterPath> eligibleChapters, IVenuesConfig eligibleVenuesConfig)
    {
        var eligibleLevels = new List<LevelPath>();
        AddChapterPaths(eligibleChapters, eligibleVenuesConfig, eligibleLevels);
        // Gives LevelPaths its order; the tree sorts its own ids.
        eligibleLevels.Sort();
        PopulateByLevelPaths(eligibleLevels);
    }

    /// <summary>Skips chapters that are missing in the configuration.</summary>
    public void AddChapterPaths(
        IEnumerable<ChapterPath> eligibleChapters, IVenuesConfig eligibleVenuesConfig, List<LevelPath> eligibleLevels)
    {
        foreach (var path in eligibleChapters)
        {
            if (eligibleVenuesConfig.GetVenueById(path.venueId)?.chapters.GetValueOrDefault(path.chapterId) is { } chapter)
                eligibleLevels.AddRange(chapter.levels.Values
                    .Where(IsIncluded)
                    .Select(level => new LevelPath(path, level.id)));
        }
    }

    /// <summary>Keeps the lists when there are no paths.</summary>
    public void PopulateByLevelPaths(IReadOnlyCollection<LevelPath> levelPaths)
    {
        // Cleared before the input is read, so the argument must not be this object's own
        // LevelPaths. With an empty input, LevelPaths ends up empty while the tree behind the List
        // methods stays.
        m_LevelPaths.Clear();
        if (levelPaths.Count == 0)
            return;
        m_Venues.Clear();
        // Puts the undefined path at the front of LevelPaths, and its ids into the tree.
        AddLevelPath(LevelPath.Undefined);
        foreach (var path in levelPaths)
            AddLevelPath(path);
    }

    public void AddLevelPath(LevelPath path)
    {
        m_LevelPaths.Add(path);
        // New branches are seeded with id 0, so that "any" can be chosen at each depth. Adding
        // venue 3, chapter 2, level 5 to an empty tree gives chapters 0 and 2 for venue 3, and
        // levels 0 and 5 for chapter 2. Repeated paths are stored once here, but again in
        // LevelPaths.
        if (!m_Venues.TryGetValue(path.venueId, out var chapters))
            m_Venues[path.venueId] = chapters = new() { [kUndefinedId] = [kUndefinedId] };
        if (!chapters.TryGetValue(path.chapterId, out var levels))
            chapters[path.chapterId] = levels = [kUndefinedId];
        levels.Add(path.levelId);
    }

    public List<int> ListVenueIds() => m_Venues.Count > 0 ? [.. m_Venues.Keys] : [kUndefinedId];

    public List<int> ListChapterIds(int venueId) =>
        m_Venues.TryGetValue(venueId, out var chapters) ? [.. chapters.Keys] : [kUndefinedId];

    /// <summary>
    /// An unknown venue or chapter gives just "any" instead of failing.
    /// </summary>
    public List<int> ListLevelIds(int venueId, int chapterId) =>
        m_Venues.GetValueOrDefault(venueId)?.GetValueOrDefault(chapterId) is { } levels ? [.. levels] : [kUndefinedId];

    private bool IsIncluded(Level level) =>
        (includesNonInfiniteLevels || level.infiniteEligible)
        && (levelTypesToAllow.Count == 0 || levelTypesToAllow.Contains(level.type));
}
