namespace Marrowick.Game;

/// <summary>Keeps the runs of limited-time events that the server reports. There are none yet.</summary>
public sealed class LTEventManager : ASingleton<LTEventManager>
{
    [Unbuilt("events")]
    private readonly Dictionary<int, LTEventInstance> m_Instances = [];

    [Unbuilt("events")]
    public event Action<IReadOnlyList<LTEventInstance>> OnEventInstancesAdded
    {
        add { }
        remove { }
    }

    [Unbuilt("events")]
    public event Action<IReadOnlyList<LTEventInstance>> OnEventInstancesRemoved
    {
        add { }
        remove { }
    }

    /// <summary>Asks the server, unless it has answered a moment ago.</summary>
    [Unbuilt("events")]
    public void RefreshEventInstances(bool forceRefresh = false) { }

    public IReadOnlyCollection<LTEventInstance> Instances => m_Instances.Values;

    public LTEventInstance? GetEventInstanceWithId(int eventInstanceId) =>
        m_Instances.GetValueOrDefault(eventInstanceId);

    public static LTEventType GetEventTypeByLevelType(Level.LevelType levelType) => levelType switch
    {
        Level.LevelType.nip => LTEventType.nip,
        Level.LevelType.cooking => LTEventType.cooking,
        Level.LevelType.vve => LTEventType.vve,
        _ => LTEventType.unknown,
    };

    /// <summary>The event's run that matters now: the present one, else the next, else the last.</summary>
    public LTEventInstance? GetInstanceForEventWithId(int eventId)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return m_Instances.Values
            .Where(instance => instance.eventId == eventId)
            .MinBy(instance => (instance.GetTimeTense(now), instance.instanceId));
    }

    public LTEventInstance? GetActiveInstanceForEventWithId(int eventId, DateTime now) =>
        m_Instances.Values.FirstOrDefault(instance => instance.eventId == eventId && instance.IsActive(now));

    public LTEventInstance? GetActiveEventOfType(LTEventType type) =>
        GetActiveEventOfType(type, ServerTimeController.Instance.GetServerDateTime());

    /// <summary>Of those that run, the one that began last. The unknown type, and an id below 1, fit all.</summary>
    public LTEventInstance? GetActiveEventOfType(LTEventType type, DateTime now, int requiredEventId = 0) =>
        m_Instances.Values
            .Where(instance => type == LTEventType.unknown || LTEventUtils.IsEventInstanceOfType(type, instance))
            .Where(instance => (requiredEventId <= 0 || instance.eventId == requiredEventId) && instance.IsActive(now))
            .MaxBy(instance => instance.startDate);

    /// <summary>The one that runs, else the one that has ended last.</summary>
    public LTEventInstance? GetActiveOrRecentEventOfType(LTEventType type, DateTime now) =>
        GetActiveEventOfType(type, now)
        ?? m_Instances.Values
            .Where(instance => LTEventUtils.IsEventInstanceOfType(type, instance) && instance.endDate <= now)
            .MaxBy(instance => instance.endDate);

    public LTEventInstance? FindFirstEventInstanceWithChapterPath(ChapterPath chapterPath, LTEventType type) =>
        m_Instances.Values.FirstOrDefault(instance => instance.chapterPath == chapterPath
            && (type == LTEventType.unknown || LTEventUtils.IsEventInstanceOfType(type, instance)));

    /// <summary>The player can take part in venue events.</summary>
    [Unbuilt("events")]
    public static bool IsVVEFeatureAvailable() => false;

    /// <summary>What the best of that run get.</summary>
    [Unbuilt("events")]
    public static RewardForClient? GetLeaderboardTierReward(LTEventInstance? instance, int tier) => null;

    /// <summary>New places of a leaderboard. Nobody shows one yet.</summary>
    [Unbuilt("events")]
    public void HandleUpdatedLeaderboardRows(LTEventLevelKey levelKey, MarrowickLeaderboardRow[]? updatedRows) { }

    public void Reset() => m_Instances.Clear();
}
