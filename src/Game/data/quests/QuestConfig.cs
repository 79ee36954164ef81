/*
 * Describes one quest as read from the static config and answers whether it is active, which quest
 * precedes it in a chain and how its texts read. The constructor fills the fields from the parser;
 * DoPostProcessing then links the chain config, which the chain query needs. With rebuilds a quest
 * from the kept source dictionary through the same constructor, with some members replaced. Event
 * state is looked up at each call, so activity depends on the time passed in.
 */
namespace Marrowick.Game;

/// <summary>Requirements, conditions and reward of a quest. <see cref="QuestStatus"/> contains the progress.</summary>
public sealed class QuestConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    /// <summary>
    /// One shared instance for quests without vars, built from a parser with no source.
    /// </summary>
    public static readonly QuestVars DEFAULT_QUEST_VARS = new(new DictParser(null, typeof(QuestVars)));
    public static readonly Func<DictParser, QuestConfig> Parse = parser => new(parser);

    public readonly string lookup = parser.GetOptString("lookup", "");
    public readonly QuestType type = QuestTypeUtils.Parse(parser.GetOptString("type", ""));
    public readonly QuestVars vars = parser.GetOptParsedObject("vars", QuestVars.Parse) ?? DEFAULT_QUEST_VARS;
    public readonly int venueId = parser.GetInt("venueId");
    public readonly int chapterId = parser.GetInt("chapterId");
    public readonly int priority = parser.GetInt("priority");
    public readonly bool isHidden = parser.GetOptBool("isHidden", false);
    public readonly bool isAutoStart = parser.GetOptBool("isAutoStart", false);
    public readonly int rewardId = parser.GetOptInt("rewardId", 0);

    /// <summary>Id of the event, or 0.</summary>
    public readonly int ltEventId = parser.GetOptInt("eventTemplateId", 0);
    /// <summary>
    /// Stays undefined when the quest has no prerequisite level.
    /// </summary>
    public readonly LevelPath prerequisiteLevel = parser.GetOptParsedObject("prerequisiteLevelId", LevelPath.Parse);
    public readonly int[] prerequisiteQuestIds = parser.GetIntArray("prerequisites");

    /// <summary>Id of the quest chain, or 0.</summary>
    public readonly int limitedTimeId = parser.GetOptInt("limitedTimeId", 0);
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdActionStrOverride = parser.GetOptString("locIdAction", "");

    /// <summary>
    /// Kept so that With can copy members it does not replace. With changes a new dictionary, never
    /// this one.
    /// </summary>
    private readonly Dictionary<string, object?> m_Members = parser.SourceDict ?? [];

    /// <summary>
    /// Null before DoPostProcessing, and afterwards for a quest whose chain id has no config.
    /// </summary>
    public QuestLimitedTimeConfig? LimitedTimeConfig { get; private set; }

    /// <summary>Returns a copy with another icon and other texts.</summary>
    public QuestConfig With(AssetInfo icon, string name, string action) =>
        new(new DictParser(
            new Dictionary<string, object?>(m_Members)
            {
                ["assets"] = new List<object?>
                {
                    new Dictionary<string, object?>
                    {
                        // This single entry replaces the whole assets member in the copied
                        // dictionary, so the other assets in it, such as cutscenes, are not
                        // carried over.
                        ["assetId"] = icon.assetId,
                        ["bundle"] = icon.bundle,
                        ["name"] = icon.name,
                        ["assetTypeTags"] = icon.assetTypeTags,
                    },
                },
                ["locIdName"] = name,
                ["locIdAction"] = action,
            },
            typeof(QuestConfig)))
        {
            // The constructor does not set this, and With does not run DoPostProcessing, so
            // without this line the copy would lose its chain.
            LimitedTimeConfig = LimitedTimeConfig,
        };

    /// <summary>
    /// Needs questLimitedTimeConfigs to be filled already.
    /// </summary>
    public void DoPostProcessing(StaticConfig staticConfig) =>
        LimitedTimeConfig = staticConfig.questLimitedTimeConfigs.GetValueOrDefault(limitedTimeId);

    public AssetInfo? GetIntroCutscene() => GetAsset("cutscene", "intro");

    public AssetInfo? GetOutroCutscene() => GetAsset("cutscene", "outro");

    public AssetInfo? GetRewardIconOverride(string tag) => GetAsset("reward_icon_override", tag);

    public bool HasActionStrOverride() => locIdActionStrOverride != "";

    public bool IsLTEventQuest() => ltEventId != 0;

    /// <summary>
    /// Null for a quest outside events.
    /// </summary>
    public LTEvent? GetLTEvent() =>
        IsLTEventQuest() ? StaticConfigController.Instance.GetLtEventById(ltEventId) : null;

    /// <summary>
    /// An event that is not found or has no current instance counts as inactive.
    /// </summary>
    public bool IsLTEventActive(DateTime now) => GetLTEvent()?.GetCurrentInstance()?.IsActive(now) ?? false;

    /// <summary>
    /// A quest outside events is active at any time. The limited-time chain plays no part in this
    /// check.
    /// </summary>
    public bool IsActive(DateTime now) => !IsLTEventQuest() || IsLTEventActive(now);

    public bool IsLimitedTime() => limitedTimeId != 0;

    /// <summary>Returns the id of the previous quest in the chain, or -1.</summary>
    public int GetPreviousLimitedTimeQuestId() =>
        LimitedTimeConfig is { } chain && chain.GetIndexOfQuestIdInChain(id) is > 0 and var index
            ? chain.questChainIds[index - 1]
            : -1;

    /// <summary>
    /// Both ids must agree. Two ordinary quests compare as (0, 0) and are in the same set, while
    /// event 7 without a chain, (7, 0), is apart from them.
    /// </summary>
    public bool IsInSameSpecialQuestSetAs(QuestConfig other) =>
        (ltEventId, limitedTimeId) == (other.ltEventId, other.limitedTimeId);

    public string GetLocalizedName(int totalProgress, string? dynamicText) =>
        GetLocalizedString(locIdName, totalProgress, dynamicText);

    public string GetLocalizedActionStrOverride(int totalProgress, string? dynamicText) =>
        GetLocalizedString(locIdActionStrOverride, totalProgress, dynamicText);

    /// <summary>Ignores the suggested level.</summary>
    public override bool Equals(object? obj) =>
        obj is QuestConfig other
        && ReferenceEquals(assets, other.assets)
        && (id, lookup, type, priority, isAutoStart, rewardId)
            == (other.id, other.lookup, other.type, other.priority, other.isAutoStart, other.rewardId)
        && (ltEventId, limitedTimeId, prerequisiteLevel, locIdName, locIdActionStrOverride)
            == (other.ltEventId, other.limitedTimeId, other.prerequisiteLevel, other.locIdName,
                other.locIdActionStrOverride)
        && vars.Equals(other.vars)
        && prerequisiteQuestIds.SequenceEqual(other.prerequisiteQuestIds);

    /// <summary>
    /// Equal quests have equal ids, so this agrees with Equals. A copy from With has the same hash
    /// but can still be unequal.
    /// </summary>
    public override int GetHashCode() => id;

    /// <summary>
    /// The formatted progress is the first argument and the dynamic text the second. Null text
    /// becomes empty, and Trim removes a space that this may leave at either end.
    /// </summary>
    private static string GetLocalizedString(string locId, int totalProgress, string? dynamicText) =>
        StringManager.Instance.GetString(locId, [StringUtils.FormatNumber(totalProgress), dynamicText ?? ""]).Trim();
}
