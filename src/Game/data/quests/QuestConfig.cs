namespace Marrowick.Game;

/// <summary>What a quest asks for, when and for what reward. How far the player is stands in its status.</summary>
public sealed class QuestConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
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

    /// <summary>The event to which it belongs, or 0.</summary>
    public readonly int ltEventId = parser.GetOptInt("eventTemplateId", 0);
    public readonly LevelPath prerequisiteLevel = parser.GetOptParsedObject("prerequisiteLevelId", LevelPath.Parse);
    public readonly int[] prerequisiteQuestIds = parser.GetIntArray("prerequisites");

    /// <summary>The chain to which it belongs, or 0.</summary>
    public readonly int limitedTimeId = parser.GetOptInt("limitedTimeId", 0);
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdActionStrOverride = parser.GetOptString("locIdAction", "");

    public QuestLimitedTimeConfig? LimitedTimeConfig { get; private set; }
}
