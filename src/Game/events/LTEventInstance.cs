namespace Marrowick.Game;

/// <summary>
/// One run of a limited-time event. It lies a little inside the server's dates, so that nobody plays what the server no
/// longer counts.
/// </summary>
public class LTEventInstance(DictParser parser)
{
    public const int kServerTimeLeniencyAdjustment_MS = 10000;
    public const double kServerTimeLeniencyAdjustment_Seconds = 10;

    public static readonly Func<DictParser, LTEventInstance> Parse = parser => new(parser);

    private static readonly TimeSpan s_Leniency = TimeSpan.FromSeconds(kServerTimeLeniencyAdjustment_Seconds);

    public readonly int instanceId = parser.GetInt("id");

    /// <summary>Which <see cref="LTEvent"/> it is.</summary>
    public readonly int eventId = parser.GetInt("templateId");

    public readonly ChapterPath chapterPath = ChapterPath.Parse(parser);
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate") + s_Leniency;
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate") - s_Leniency;
    public readonly LTEventRewardTier[] rewardTiers = parser.GetParsedObjects("rewardTiers", LTEventRewardTier.Parse);

    /// <summary>From 1 within its group of stages.</summary>
    public readonly int stageOrder = parser.GetOptInt("stageOrder", -1);

    /// <summary>Below 1 for none.</summary>
    public readonly int stageGroupId = parser.GetOptInt("stageGroupId", -1);

    /// <summary>Below 1 for any number.</summary>
    public readonly int numPlaysPerDay = parser.GetOptInt("numPlaysPerDay", 0);

    public readonly LevelPath unlockLevel = parser.GetOptParsedObject("unlockLevel", LevelPath.Parse);

    public LTEvent? ltEvent { get; private set; }

    public Chapter? chapter { get; private set; }

    public virtual void DoPostProcessing(StaticConfig staticConfig)
    {
        ltEvent = staticConfig.ltEvents.GetValueOrDefault(eventId);
        if (ltEvent?.type == LTEventType.vve)
            return;
        if (staticConfig.venues.TryGetValue(chapterPath.venueId, out var venue))
            chapter = venue.chapters.GetValueOrDefault(chapterPath.chapterId);
        else
            DebugUtils.LogError($"NIP event instance refers to an venue with id '{chapterPath.venueId}'!");
    }

    public TimeTense GetTimeTense(DateTime now)
    {
        if (now < startDate)
            return TimeTense.Future;
        return now < endDate ? TimeTense.Present : TimeTense.Past;
    }

    public bool IsActive(DateTime now) => GetTimeTense(now) == TimeTense.Present;

    public bool IsUnlockLevelReached() => LevelSelectionController.IsFiniteLevelOrChapterOrVenueUnlocked(unlockLevel);
}
