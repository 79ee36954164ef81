/*
 * Holds the player's progress in one chapter, parsed with its level records and kept by
 * VenueProgress under the chapter id.
 */
namespace Marrowick.Game;

public sealed class ChapterProgress(
    int id, Dictionary<int, LevelProgress> levels, int furthestLevelUnlocked, int totalStarsEarned, bool attempted)
    : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, ChapterProgress> Parse = parser => new(
        parser.GetInt("id"),
        parser.GetParsedObjectsWithIntId("levels", LevelProgress.Parse),
        parser.GetInt("furthestLevelIdUnlocked"),
        parser.GetInt("totalStarsEarned"),
        parser.GetBool("attempted"));

    /// <summary>
    /// Keyed by level id; a missing key means that the level is locked.
    /// </summary>
    public readonly Dictionary<int, LevelProgress> levels = levels;
    public readonly int furthestLevelUnlocked = furthestLevelUnlocked;
    public readonly int totalStarsEarned = totalStarsEarned;
    public readonly bool attempted = attempted;
}
