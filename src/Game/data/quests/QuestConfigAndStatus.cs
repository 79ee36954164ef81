/*
 * Pairs a quest's config with its status, parsed from one object; either may be null.
 */
namespace Marrowick.Game;

public sealed record QuestConfigAndStatus(QuestConfig? config, QuestStatus? status)
{
    public static readonly Func<DictParser, QuestConfigAndStatus> Parse = parser => new(
        parser.GetParsedObject("config", QuestConfig.Parse), parser.GetParsedObject("status", QuestStatus.Parse));
}
