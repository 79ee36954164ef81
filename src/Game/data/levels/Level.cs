/*
 * Holds the settings of one level, either parsed from the configuration or copied from a template
 * with other win and end conditions. A parsed level has no venue or chapter until DoPostProcessing
 * links it to them, while a copy takes over the links of its template. A level is itself an
 * ILevelConditions, so callers can treat its own conditions and a replacement alike, and one level
 * can even override another.
 */
namespace Marrowick.Game;

/// <summary>Level of a chapter: one shift in a restaurant.</summary>
public sealed partial class Level : ObjectWithIntId, ILevelConditions, IPostProcessableObject<Level.PostProcessContext>
{
    public const string kLocIdLevelNameFormat = "Util:LevelFormat:ChapterLevel";

    public static readonly Func<DictParser, Level> Parse = parser => new Level(parser);

    public readonly AssetInfo? icon;
    public readonly int venueLayoutId;
    public readonly bool lockedByQuest;
    public readonly int energyCost;
    public readonly int forceMinQueueDelayForNumberOfParties;
    public readonly int minQueueDelayInMilliseconds;
    public readonly int maxQueueDelayInMilliseconds;

    /// <summary>Seconds or number of parties, depending on the type.</summary>
    public readonly int endConditionTarget;
    public readonly EndConditionType endConditionType;
    public readonly WinCondition[] winConditions;
    public readonly int deckId;
    public readonly int partyWaveDelayInMilliseconds;
    public readonly int partyWaveSize;
    public readonly bool isHappinessDecayInQueue;
    public readonly float inQueueHappinessDecayModifier;
    public readonly LevelType type;
    public readonly LevelPath minLevelPath;
    public readonly bool infiniteEligible;

    /// <summary>Copies a level with different conditions. Keeps the template's type if theirs is unknown.</summary>
    public Level(Level levelTemplate, ILevelConditions levelOverride) : base(levelTemplate.id)
    {
        // Copied one by one, so a field added to the class must be added here as well, or copies
        // will silently have its default value.
        icon = levelTemplate.icon;
        venueLayoutId = levelTemplate.venueLayoutId;
        lockedByQuest = levelTemplate.lockedByQuest;
        energyCost = levelTemplate.energyCost;
        forceMinQueueDelayForNumberOfParties = levelTemplate.forceMinQueueDelayForNumberOfParties;
        minQueueDelayInMilliseconds = levelTemplate.minQueueDelayInMilliseconds;
        maxQueueDelayInMilliseconds = levelTemplate.maxQueueDelayInMilliseconds;
        deckId = levelTemplate.deckId;
        partyWaveDelayInMilliseconds = levelTemplate.partyWaveDelayInMilliseconds;
        partyWaveSize = levelTemplate.partyWaveSize;
        isHappinessDecayInQueue = levelTemplate.isHappinessDecayInQueue;
        inQueueHappinessDecayModifier = levelTemplate.inQueueHappinessDecayModifier;
        minLevelPath = levelTemplate.minLevelPath;
        infiniteEligible = levelTemplate.infiniteEligible;
        // This constructor does no post-processing, so the template should be linked before it is
        // copied; otherwise the copy has neither venue nor chapter.
        venue = levelTemplate.venue;
        chapter = levelTemplate.chapter;

        // End condition and goals come from the override without a fallback, even if its array is
        // empty. The array is not copied here, so the level shares the one that the override
        // returns.
        endConditionType = levelOverride.EndConType;
        endConditionTarget = levelOverride.EndConTarget;
        winConditions = levelOverride.WinConditions;
        // With a vip template, an override of type nip gives nip, and one of type unknown keeps
        // vip.
        type = levelOverride.GetLevelType() is var other and not LevelType.unknown ? other : levelTemplate.type;
    }

    private Level(DictParser parser) : base(parser.GetInt("id"))
    {
        icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
        venueLayoutId = parser.GetInt("venueLayoutId");
        lockedByQuest = parser.GetBool("lockedByQuest");
        energyCost = parser.GetInt("energyCost");
        forceMinQueueDelayForNumberOfParties = parser.GetInt("forceMinQueueDelayForNumberOfParties");
        minQueueDelayInMilliseconds = parser.GetInt("minQueueDelayInMilliseconds");
        maxQueueDelayInMilliseconds = parser.GetInt("maxQueueDelayInMilliseconds");
        // Enum.Parse throws on a name that is not a member, unlike the goals, whose unknown types
        // fall back to Coins. The level type below is parsed in the same strict way.
        endConditionType = parser.GetEnum("endConditionType", Enum.Parse<EndConditionType>);
        endConditionTarget = parser.GetInt("endConditionTarget");
        winConditions = parser.GetParsedObjects("winConditions", WinCondition.Parse);
        deckId = parser.GetOptInt("deckId", 1);
        // Data without wave settings gets a delay of 1000 ms and a size of 3.
        partyWaveDelayInMilliseconds = parser.GetOptInt("partyWaveDelayInMilliseconds", 1000);
        partyWaveSize = parser.GetOptInt("partyWaveSize", 3);
        isHappinessDecayInQueue = parser.GetOptBool("isHappinessDecayInQueue", false);
        inQueueHappinessDecayModifier = parser.GetOptFloat("inQueueHappinessDecayModifier", 0.5f);
        type = parser.GetEnum("type", Enum.Parse<LevelType>);
        minLevelPath = parser.GetOptParsedObject("minVenueChapterLevel", LevelPath.Parse);
        infiniteEligible = parser.GetBool("infiniteEligible");
    }

    public Venue? venue { get; private set; }
    public Chapter? chapter { get; private set; }
    public int venueId => venue?.id ?? 0;
    public int chapterId => chapter?.id ?? 0;

    /// <summary>
    /// Built on each access, so a path taken before the level is linked keeps its zeros: level 7
    /// gives venue 0, chapter 0 and level 7.
    /// </summary>
    public LevelPath Path => new(venueId, chapterId, id);
    public LevelSelection Selection => new(venueId, chapterId, id, type);
    public WinCondition[] WinConditions => winConditions;
    public EndConditionType EndConType => endConditionType;
    public int EndConTarget => endConditionTarget;

    public LevelType GetLevelType() => type;

    /// <summary>
    /// Reached through the post-processing of the chapter, which passes itself as the parent. It
    /// only stores the links, so running it again just replaces them.
    /// </summary>
    public void DoPostProcessing(PostProcessContext context)
    {
        venue = context.parentVenue;
        chapter = context.parentChapter;
    }

    public string GetLevelNameLocalized() => LevelNames.GetName(Path);

    /// <summary>
    /// The type is shown only for levels other than story: a vip level with one goal reads as its
    /// path followed by " vip: 500 Coins rwd=1".
    /// </summary>
    public override string ToString() =>
        $"{Path}{(type == LevelType.story ? "" : $" {type}")}: {string.Join<WinCondition>(", ", winConditions)}";

    public readonly record struct PostProcessContext(
        StaticConfig staticConfig, Venue parentVenue, Chapter parentChapter);
}
