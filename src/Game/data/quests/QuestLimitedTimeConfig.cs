/*
 * Describes a time-limited chain of quests, read once from the parser into readonly fields. The
 * position of a quest comes from its index in questChainIds, and the two override getters look up
 * assets by a fixed type and the caller's tag.
 */
namespace Marrowick.Game;

/// <summary>Chain of quests with a time limit.</summary>
public sealed class QuestLimitedTimeConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("limitedTimeId"), parser.GetAssets())
{
    public static readonly Func<DictParser, QuestLimitedTimeConfig> Parse = parser => new(parser);

    public readonly int priority = parser.GetInt("priority");
    /// <summary>
    /// Gets the whole parser, so the keys of the range sit beside the other keys and not in a
    /// nested object.
    /// </summary>
    public readonly DateRange startAndEndDate = DateRange.Parse(parser);

    /// <summary>-1 for none.</summary>
    public readonly int timeLimitInMinutes = parser.GetOptInt("timeLimitInMinutes", -1);
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    public readonly string locIdExpiredMsg = parser.GetOptString("locIdExpiredMsg", "");
    public readonly string locIdCompletedMsg = parser.GetOptString("locIdCompletedMsg", "");

    /// <summary>Ordered by play.</summary>
    public readonly int[] questChainIds = parser.GetIntArray("questChainIds");

    /// <summary>Returns -1 for a quest outside of the chain.</summary>
    public int GetIndexOfQuestIdInChain(int questId) => Array.IndexOf(questChainIds, questId);

    public AssetInfo? GetSlotPrefabOverride(string tag) => GetAsset("slot_prefab_override", tag);

    public AssetInfo? GetIntroModalOverride(string tag) => GetAsset("intro_outro_modal_override", tag);

    /// <summary>
    /// Compares assets and chain by content and order, so chains 1, 2 and 2, 1 differ although they
    /// hold the same quests.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is QuestLimitedTimeConfig other
        && (id, priority, startAndEndDate, timeLimitInMinutes)
            == (other.id, other.priority, other.startAndEndDate, other.timeLimitInMinutes)
        && (locIdDescription, locIdExpiredMsg, locIdCompletedMsg)
            == (other.locIdDescription, other.locIdExpiredMsg, other.locIdCompletedMsg)
        && assets.SequenceEqual(other.assets)
        && questChainIds.SequenceEqual(other.questChainIds);

    /// <summary>
    /// Configs that share an id but differ elsewhere collide, which Equals then resolves.
    /// </summary>
    public override int GetHashCode() => id;
}
