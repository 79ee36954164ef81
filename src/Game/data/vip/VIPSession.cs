/*
 * Built once from parsed data, with dates, chapter and level states. The fields are read-only, but
 * each VIPLevelState can still change its claimed flag, so completion can change during the
 * session's life. Level lookups compare LevelSelection values and take the first match.
 */
namespace Marrowick.Game;

/// <summary>Player's progress through the VIP levels of a chapter.</summary>
public sealed class VIPSession(DictParser parser) : IPeriod
{
    public static readonly Func<DictParser, VIPSession> Parse = parser => new(parser);

    /// <summary>Negative when it belongs to no event.</summary>
    public readonly int eventId = parser.GetInt("eventId");
    public readonly ChapterPath chapterPath = ChapterPath.Parse(parser);
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public readonly VIPLevelState[] levels = parser.GetParsedObjects("levels", VIPLevelState.Parse);
    public readonly int currentLevel = parser.GetInt("currentLevel");
    public readonly int previousLevel = parser.GetInt("previousLevel");

    public DateTime StartDate => startDate;
    public DateTime EndDate => endDate;

    /// <summary>
    /// Goes by claimed rewards, not by isWon, so a won level with an unclaimed reward keeps this
    /// false. With no levels it returns true.
    /// </summary>
    public bool HasPlayerCompleted() => levels.All(level => level.isRewardClaimed);

    public bool IsEvent() => eventId >= 0;

    /// <summary>
    /// Returns null when no level matches.
    /// </summary>
    public VIPLevelState? GetLevelState(LevelSelection levelSelection) =>
        Array.Find(levels, level => level.levelSelection == levelSelection);

    /// <summary>Returns -1 when not found.</summary>
    public int GetLevelIndex(LevelSelection levelSelection) =>
        Array.FindIndex(levels, level => level.levelSelection == levelSelection);
}
