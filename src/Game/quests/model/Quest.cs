namespace Marrowick.Game;

/// <summary>Definition of a quest with the player's progress.</summary>
public readonly record struct Quest(QuestConfig? config, QuestStatus? status)
{
    public static readonly Quest Invalid = default;

    /// <summary>That of the story. Quests beside it have larger numbers.</summary>
    private const int StoryPriority = 10;

    public int id => config?.id ?? 0;

    public QuestType type => config?.type ?? QuestType.Unknown;

    public QuestState State => status?.state ?? QuestState.Unknown;

    public bool IsValid => config is not null && status is not null;

    /// <summary>False while a request to start it is pending.</summary>
    public bool IsStartable => State == QuestState.NotStarted && !QuestManager.Instance.IsStartQuestRequested(id);

    public bool IsFinishable => State == QuestState.ReadyToFinish && !QuestManager.Instance.IsFinishQuestRequested(id);

    public bool IsStartableOrFinishable => IsStartable || IsFinishable;

    /// <summary>True for a quest of a chain that already counts, although the player has not begun it.</summary>
    public bool IsCountedBeforeStart =>
        State == QuestState.NotStarted && status!.currentProgress > 0 && status.currentProgress < status.totalProgress;

    /// <summary>Hidden quests are not listed.</summary>
    public bool IsHidden => config?.isHidden ?? true;

    /// <summary>False for quests beside the story, and for clips.</summary>
    public bool IsOfStory => id != AdQuest.ID && config is not { priority: > StoryPriority };

    public bool IsLTEventQuest => config?.IsLTEventQuest() ?? false;

    public bool IsLimitedTime => config?.IsLimitedTime() ?? false;

    public bool IsPreviousLimitedTimeQuestComplete =>
        !IsValid || config!.GetPreviousLimitedTimeQuestId() is var previous && previous < 1
        || QuestManager.Instance.IsQuestWithIdCompleted(previous);

    public bool IsActiveLimitedTimeQuestInChain =>
        IsValid && IsLimitedTime && State != QuestState.Complete && IsPreviousLimitedTimeQuestComplete;

    public bool IsFirstQuestInLTChain => IsValid && IsLimitedTime && config!.GetPreviousLimitedTimeQuestId() < 1;

    /// <summary>Always true for quests outside a chain.</summary>
    public bool IsActiveQuestInChain => !IsLimitedTime || IsActiveLimitedTimeQuestInChain;

    public bool HasActionStrOverride => config?.HasActionStrOverride() ?? false;

    /// <summary>True when there are enough stars, but some level of the chapter has none.</summary>
    public bool ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete =>
        type == QuestType.SpendXStarsToUnlockVenueYChapterZ
        && !VenueProgressUtils.DoAllLevelsInChapterHaveAtLeastOneStar(
            config!.venueId, config.chapterId, VenueProgressUtils.StoryLevelsOnlyFilter);

    /// <summary>Returns true when its event is active and its time has not run out.</summary>
    public bool IsActive(DateTime now) => IsValid && config!.IsActive(now) && status!.IsActive(now);

    public string GetLocalizedName() => config?.GetLocalizedName(status?.totalProgress ?? 0, GetDynamicText()) ?? "";

    public string GetLocalizedActionStrOverride() =>
        config?.GetLocalizedActionStrOverride(status?.totalProgress ?? 0, GetDynamicText()) ?? "";

    private string GetDynamicText() => QuestControllers.GetForQuest(this).GetQuestDynamicStr1(this);
}
