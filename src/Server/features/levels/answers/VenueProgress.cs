/*
 * Builds the player's progress by venue from the flat list of level progress. Read groups the
 * levels by venue, then ReadChapters and ReadLevels group and sort them further. Describe and Of
 * both start from Read, so venues without rules are missing from both.
 */
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Progress in a venue. Other features add members to it.</summary>
/// <param name="UnlockedRestaurantRowVenue">Whether the player has bought it.</param>
internal sealed record VenueProgress(
    int Id, int NeighborhoodId, int QueueSize, ChapterProgress[] Chapters, bool UnlockedRestaurantRowVenue)
{
    /// <summary>
    /// Temporary chapters are left out: story chapters with 5 and 7 stars and an episode with 3
    /// give 12.
    /// </summary>
    public int TotalStarsEarned => Chapters.Where(chapter => chapter.HasStars).Sum(chapter => chapter.TotalStarsEarned);

    /// <summary>
    /// DefaultIfEmpty makes this 0 for a venue without chapters, where Max alone would throw.
    /// </summary>
    [JsonIgnore]
    public int FurthestChapterId => Chapters.Select(static chapter => chapter.Id).DefaultIfEmpty().Max();

    /// <summary>Always 0: the kitchen bell has no waiting time.</summary>
    public long NextHelperBoostAvailableAt => 0;

    /// <summary>
    /// Restaurant row venues stay in the list of venues but add no stars to a neighborhood; one
    /// that has only such venues does not appear.
    /// </summary>
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn)
    {
        var venues = Read(turn);
        return new
        {
            Venues = venues,
            Neighborhoods = venues.Where(venue => !venue.UnlockedRestaurantRowVenue).GroupBy(
                venue => venue.NeighborhoodId,
                venue => venue.TotalStarsEarned,
                (id, stars) => new { Id = id, TotalStars = stars.Sum() }),
        };
    }

    /// <summary>Progress in all unlocked venues.</summary>
    public static VenueProgress[] Read(Turn turn) =>
    [
        .. from level in turn.State<LevelState>().Progress
        group level by level.Level.VenueId into venue
        let rules = turn.Rules.Get<LevelTable>().FindVenue(venue.Key)
        where rules is not null
        orderby rules.Id
        select new VenueProgress(rules.Id, rules.NeighborhoodId, rules.InitialQueueSize, ReadChapters(venue, rules), rules.RestaurantRow),
    ];

    /// <summary>Without chapters if the venue is locked, which only developers can play.</summary>
    public static VenueProgress Of(Turn turn, int venueId) =>
        Array.Find(Read(turn), venue => venue.Id == venueId) ?? new VenueProgress(venueId, 0, 0, [], false);

    /// <summary>
    /// Each chapter comes from a group with at least one level, so FurthestLevelIdUnlocked has a
    /// maximum to find. In restaurant row venues the stars of every chapter count.
    /// </summary>
    private static ChapterProgress[] ReadChapters(IEnumerable<LevelProgress> levels, VenueRules venue) =>
    [
        .. from level in levels
        group level by level.Level.ChapterId into chapter
        orderby chapter.Key
        select new ChapterProgress(chapter.Key, ReadLevels(chapter), venue.RestaurantRow || venue.IsStory(chapter.Key)),
    ];

    private static ChapterProgress.Level[] ReadLevels(IEnumerable<LevelProgress> levels) =>
    [
        .. from level in levels
        orderby level.Level.LevelId
        select new ChapterProgress.Level(level.Level.LevelId, level.Stars, level.Attempts, level.HighScore),
    ];
}
