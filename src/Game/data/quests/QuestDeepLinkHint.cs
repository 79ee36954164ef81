/*
 * Holds a suggested level and id read from optional keys; a missing suggestedRefId becomes 0, as
 * in None.
 */
namespace Marrowick.Game;

public sealed record QuestDeepLinkHint(LevelPath suggestedLevel, int suggestedRefId)
{
    public static readonly QuestDeepLinkHint None = new(LevelPath.Undefined, 0);
    public static readonly Func<DictParser, QuestDeepLinkHint> Parse = parser => new(
        parser.GetOptParsedObject("suggestedLevel", LevelPath.Parse), parser.GetOptInt("suggestedRefId", 0));
}
