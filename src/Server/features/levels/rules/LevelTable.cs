/*
 * Finds venues, chapters and levels by id and lists the story levels and the levels of bought
 * restaurants once, when the table is constructed. A path is resolved step by step from venue to
 * chapter to level, and a gap at any step gives null instead of an exception.
 */
namespace Marrowick.Server;

internal sealed record LevelTable(VenueRules[] Venues)
{
    private const string Story = "story";
    private const string Episode = "episode";

    /// <summary>Venues with higher ids are not part of the story.</summary>
    private const int LastStoryVenue = 7;

    /// <summary>All levels of the story, in order.</summary>
    public LevelPath[] LevelsInOrder { get; } = [.. FindLevels(Venues, Story)];

    /// <summary>Levels of purchased restaurants.</summary>
    public LevelPath[] BoughtLevels { get; } =
        [.. FindLevels(Venues.Where(static venue => venue.RestaurantRow), Episode)];

    /// <summary>
    /// Looks at the venue id alone, so a level of another type in venue 7 also counts here;
    /// IsInStory checks the type of the level itself.
    /// </summary>
    public static bool IsOfStory(LevelPath level) => level.VenueId <= LastStoryVenue;

    public bool IsInStory(LevelPath level) => FindLevel(level)?.Type == Story;

    /// <summary>Whether the level is temporary.</summary>
    public bool IsOfEvent(LevelPath level) =>
        FindLevel(level) is { Type: not Story } && !FindVenue(level.VenueId)!.RestaurantRow;

    public VenueRules? FindVenue(int id) => Venues.FirstOrDefault(venue => venue.Id == id);

    public ChapterRules? FindChapter(LevelPath path) =>
        FindVenue(path.VenueId)?.Chapters.FirstOrDefault(chapter => chapter.Id == path.ChapterId);

    public LevelRules? FindLevel(LevelPath path) =>
        FindChapter(path)?.Levels.FirstOrDefault(level => level.Id == path.LevelId);

    /// <summary>
    /// Chapter and level must both have the type, so a level of another type inside a story chapter
    /// is left out.
    /// </summary>
    private static IEnumerable<LevelPath> FindLevels(IEnumerable<VenueRules> venues, string type) =>
        from venue in venues
        from chapter in venue.Chapters
        where chapter.Type == type
        from level in chapter.Levels
        where level.Type == type
        let path = new LevelPath(venue.Id, chapter.Id, level.Id)
        orderby path
        select path;
}
