namespace Marrowick.Game;

/// <summary>Milestone level of a venue event, with the levels that lead to it.</summary>
public sealed class VVELevelUnit(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, VVELevelUnit> Parse = parser => new(parser);

    public readonly LevelPath[] fillerLevels = parser.GetParsedObjects("fillerLevels", LevelPath.Parse);
    public readonly LevelPath milestoneLevel = parser.GetOptParsedObject("milestoneLevel", LevelPath.Parse);
    public readonly LevelPath unlockLevelForMilestone =
        parser.GetOptParsedObject("milestoneLevelUnlockLevelId", LevelPath.Parse);

    /// <summary>Returns the milestone level when there are no others.</summary>
    public LevelPath GetFirstLevel() =>
        Array.Find(fillerLevels, level => level.IsDefined) is { IsDefined: true } first ? first : milestoneLevel;

    public bool ContainsLevel(LevelPath level) => ContainsLevel(level, out _);

    /// <summary>Returns the index among the preceding levels, or -1 for the milestone level.</summary>
    public bool ContainsLevel(LevelPath level, out int index)
    {
        index = IsMilestoneLevel(level) ? -1 : Array.IndexOf(fillerLevels, level);
        return index >= 0 || IsMilestoneLevel(level);
    }

    public bool IsMilestoneLevel(LevelPath level) => level == milestoneLevel;

    public bool IsFillerLevel(LevelPath level) => fillerLevels.Contains(level);
}
