namespace Marrowick.Game;

/// <summary>Quests that follow one another within a limited time.</summary>
public sealed class QuestLimitedTimeConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("limitedTimeId"), parser.GetAssets())
{
    public static readonly Func<DictParser, QuestLimitedTimeConfig> Parse = parser => new(parser);

    public readonly int priority = parser.GetInt("priority");
    public readonly DateRange startAndEndDate = DateRange.Parse(parser);

    /// <summary>-1: none.</summary>
    public readonly int timeLimitInMinutes = parser.GetOptInt("timeLimitInMinutes", -1);
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    public readonly string locIdExpiredMsg = parser.GetOptString("locIdExpiredMsg", "");
    public readonly string locIdCompletedMsg = parser.GetOptString("locIdCompletedMsg", "");

    /// <summary>In the order in which they are played.</summary>
    public readonly int[] questChainIds = parser.GetIntArray("questChainIds");

    /// <summary>-1 if the quest is not in it.</summary>
    public int GetIndexOfQuestIdInChain(int questId) => Array.IndexOf(questChainIds, questId);

    public AssetInfo? GetSlotPrefabOverride(string tag) => GetAsset("slot_prefab_override", tag);

    public AssetInfo? GetIntroModalOverride(string tag) => GetAsset("intro_outro_modal_override", tag);

    public override bool Equals(object? obj) =>
        obj is QuestLimitedTimeConfig other
        && (id, priority, startAndEndDate, timeLimitInMinutes)
            == (other.id, other.priority, other.startAndEndDate, other.timeLimitInMinutes)
        && (locIdDescription, locIdExpiredMsg, locIdCompletedMsg)
            == (other.locIdDescription, other.locIdExpiredMsg, other.locIdCompletedMsg)
        && assets.SequenceEqual(other.assets)
        && questChainIds.SequenceEqual(other.questChainIds);

    public override int GetHashCode() => id;
}
