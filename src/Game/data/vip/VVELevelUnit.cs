namespace Marrowick.Game;

/// <summary>A milestone level of a venue event with the levels that lead to it.</summary>
public sealed class VVELevelUnit(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, VVELevelUnit> Parse = parser => new(parser);

    public readonly LevelPath[] fillerLevels = parser.GetParsedObjects("fillerLevels", LevelPath.Parse);
    public readonly LevelPath milestoneLevel = parser.GetOptParsedObject("milestoneLevel", LevelPath.Parse);
    public readonly LevelPath unlockLevelForMilestone =
        parser.GetOptParsedObject("milestoneLevelUnlockLevelId", LevelPath.Parse);
}
