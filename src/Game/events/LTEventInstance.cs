/*
 * Holds the schedule, place and rewards of one run and answers questions about its timing. Parse
 * creates the object, then DoPostProcessing links it to its event and chapter from the static
 * config; until then IsValid returns false. The time methods take the current time as an argument
 * and build on GetTimeUntilStart and GetTimeLeft, so a run counts as active from startDate up to,
 * but not including, endDate.
 */
namespace Marrowick.Game;

/// <summary>
/// One run of a limited-time event. It starts later and ends earlier than on the server, so that nobody plays a level
/// that the server no longer counts. Durations are in seconds.
/// </summary>
public partial class LTEventInstance(DictParser parser)
{
    public const int kServerTimeLeniencyAdjustment_MS = 10000;
    public const double kServerTimeLeniencyAdjustment_Seconds = 10;

    /// <summary>
    /// The presence of eventLevels picks the subclass, so create runs through this delegate;
    /// calling the constructor directly would lose the levels of a venue event.
    /// </summary>
    public static readonly Func<DictParser, LTEventInstance> Parse = parser =>
        parser.HasField("eventLevels") ? new LTEventInstanceVVE(parser) : new LTEventInstance(parser);

    private static readonly TimeSpan s_Leniency = TimeSpan.FromSeconds(kServerTimeLeniencyAdjustment_Seconds);

    public readonly int instanceId = parser.GetInt("id");

    /// <summary>Id of the <see cref="LTEvent"/>.</summary>
    public readonly int eventId = parser.GetInt("templateId");

    public readonly ChapterPath chapterPath = ChapterPath.Parse(parser);
    /// <summary>
    /// A server run from 12:00:00 to 13:00:00 becomes 12:00:10 to 12:59:50 here. The window shrinks
    /// by 20 seconds in total, so a run of 20 seconds or less fails the date check in IsValid.
    /// </summary>
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate") + s_Leniency;
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate") - s_Leniency;
    public readonly LTEventRewardTier[] rewardTiers = parser.GetParsedObjects("rewardTiers", LTEventRewardTier.Parse);

    /// <summary>Position within its group of stages, from 1.</summary>
    public readonly int stageOrder = parser.GetOptInt("stageOrder", -1);

    /// <summary>Below 1 when the run is not a stage.</summary>
    public readonly int stageGroupId = parser.GetOptInt("stageGroupId", -1);

    /// <summary>Below 1 when plays are unlimited.</summary>
    public readonly int numPlaysPerDay = parser.GetOptInt("numPlaysPerDay", 0);

    public readonly LevelPath unlockLevel = parser.GetOptParsedObject("unlockLevel", LevelPath.Parse);

    public LTEvent? ltEvent { get; private set; }

    /// <summary>Null for an event whose levels lie in several chapters.</summary>
    public Chapter? chapter { get; private set; }

    public static bool IsValid(LTEventInstance? instance) => instance is not null && instance.IsValid();

    public virtual void DoPostProcessing(StaticConfig staticConfig)
    {
        ltEvent = staticConfig.ltEvents.GetValueOrDefault(eventId);
        // A vve event has no single chapter, so chapter stays null, which IsValid accepts for this
        // type alone.
        if (ltEvent?.type == LTEventType.vve)
            return;
        // An unknown venue is logged, while an unknown chapter in a known venue just leaves
        // chapter null. IsValid rejects the run in both cases.
        if (staticConfig.venues.TryGetValue(chapterPath.venueId, out var venue))
            chapter = venue.chapters.GetValueOrDefault(chapterPath.chapterId);
        else
            DebugUtils.LogError(
                $"NIP event instance refers to an venue with id '{chapterPath.venueId}'!", maxRepetitions: 1);
    }

    public double GetTotalTime() => (endDate - startDate).TotalSeconds;

    public double GetTimeUntilStart(DateTime now) => Math.Max(0, (startDate - now).TotalSeconds);

    public bool HasStarted(DateTime now) => !IsUpcoming(now);

    /// <summary>
    /// At exactly startDate the time until start is 0, so the run has started.
    /// </summary>
    public bool IsUpcoming(DateTime now) => GetTimeUntilStart(now) > 0;

    /// <summary>Returns the whole length before the start.</summary>
    public double GetTimeLeft(DateTime now) =>
        HasStarted(now) ? Math.Max(0, (endDate - now).TotalSeconds) : GetTotalTime();

    public bool IsActive(DateTime now) => HasStarted(now) && GetTimeLeft(now) > 0;

    public bool IsActiveOrScheduled(DateTime now) => IsActive(now) || IsUpcoming(now);

    /// <summary>Negative before the start.</summary>
    public double GetTimeSinceStart(DateTime now) => (now - startDate).TotalSeconds;

    public double GetTimeSinceEnd(DateTime now) => Math.Max(0, (now - endDate).TotalSeconds);

    public bool HasEnded(DateTime now) => GetTimeSinceEnd(now) > 0;

    /// <summary>
    /// The start belongs to the present and the end to the past: at startDate the result is
    /// Present, at endDate it is Past.
    /// </summary>
    public TimeTense GetTimeTense(DateTime now)
    {
        if (now < startDate)
            return TimeTense.Future;
        return now < endDate ? TimeTense.Present : TimeTense.Past;
    }

    /// <summary>
    /// Needs a known event, a chapter unless the type is vve, and a window that the leniency has
    /// not used up.
    /// </summary>
    public bool IsValid() => ltEvent is { type: var type } && (chapter is not null || type == LTEventType.vve) && startDate < endDate;

    /// <summary>
    /// Compares identity only, including the start date, so a run whose end or rewards changed
    /// still counts as the same one. Equals is stricter.
    /// </summary>
    public bool IsSameEventInstanceAs(LTEventInstance? other) =>
        other is not null && (instanceId, eventId, startDate) == (other.instanceId, other.eventId, other.startDate);

    /// <summary>
    /// Tries the position first, since tiers numbered from 1 in order have id 3 at index 2. If the
    /// id there differs or the index is out of range, as for id 0, it searches the whole array.
    /// Returns null when no tier has the id.
    /// </summary>
    public LTEventRewardTier? GetRewardTier(int id) =>
        rewardTiers.ElementAtOrDefault(id - 1) is { } tier && tier.id == id
            ? tier
            : Array.Find(rewardTiers, tier => tier.id == id);

    public LTEventGroup? GetGroup() => LTEventGroup.IsValidStageGroupId(stageGroupId)
        ? LTEventManager.Instance.GetEventGroupWithId(stageGroupId)
        : null;

    /// <summary>Ignores stages, plays and the level that unlocks the run.</summary>
    public override bool Equals(object? obj) =>
        obj is LTEventInstance other
        && IsSameEventInstanceAs(other)
        && (chapterPath, endDate) == (other.chapterPath, other.endDate)
        && rewardTiers.SequenceEqual(other.rewardTiers);

    /// <summary>
    /// Equals requires the same instanceId, so equal runs share a hash.
    /// </summary>
    public override int GetHashCode() => instanceId;

    public override string ToString()
    {
        // Shown in the device's time zone, while the invariant culture keeps the separators the
        // same everywhere.
        var end = endDate.ToLocalTime().ToString("M/d H:m", System.Globalization.CultureInfo.InvariantCulture);
        return $"{ltEvent?.type} event chapter: {chapterPath}, end: {end}, event id: {ltEvent?.id}";
    }
}
