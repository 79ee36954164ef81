/*
 * Reads a period in Unix milliseconds, a chapter path from the event's own row, and the lowest and
 * highest level from two nested objects. Parsing does not check them, so users call IsValid.
 */
namespace Marrowick.Game;

/// <summary>Period in which some levels of a chapter are VIP levels.</summary>
public sealed class VIPEvent(DictParser parser) : ObjectWithIntId(parser.GetInt("id")), IPeriod
{
    public static readonly Func<DictParser, VIPEvent> Parse = parser => new(parser);

    public readonly ChapterPath chapterPath = ChapterPath.Parse(parser);
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public readonly LevelPath minVCL = parser.GetParsedObject("minVenueChapterLevel", LevelPath.Parse);
    public readonly LevelPath maxVCL = parser.GetParsedObject("maxVenueChapterLevel", LevelPath.Parse);

    public DateTime StartDate => startDate;
    public DateTime EndDate => endDate;

    /// <summary>
    /// Both comparisons are strict: an event that ends as it starts, or whose lowest and highest
    /// levels are the same, is not valid.
    /// </summary>
    public bool IsValid() => startDate < endDate && minVCL < maxVCL;
}
