namespace Marrowick.Game;

/// <summary>
/// Names levels as players know them: chapters are numbered across restaurants, except for those bought later.
/// </summary>
public static class LevelNames
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>Name for a label, such as "Chapter 5, level 3".</summary>
    public static string GetName(LevelPath level) => Write(Level.kLocIdLevelNameFormat, GetChapter(level), level);

    /// <summary>Name within a sentence, such as "level 3 of chapter 5".</summary>
    public static string GetNameInSentence(LevelPath level) =>
        Config.GetVenueById(level.venueId) is { isRestaurantRow: true } venue
            ? Write("Util:LevelFormat:OfVenue", StringManager.Instance.GetString(venue.locIdName), level)
            : Write("Util:LevelFormat:InSentence", GetChapter(level), level);

    private static string GetChapter(LevelPath level) =>
        Config.GetCumulativeChapterNumber(level.venueId, level.chapterId).ToString();

    private static string Write(string id, string of, LevelPath level) =>
        StringManager.Instance.GetString(id, [of, StringUtils.FormatNumber(level.levelId)]);
}
