namespace Marrowick.Game;

/// <remarks>Requests that also work while the player is not in town.</remarks>
public sealed partial class MapContentQueue
{
    /// <summary>Whether another window may open by itself before the next shift.</summary>
    public static NewsAllowance News => GameState.Of<NewsAllowance>();

    private static SoloContentQueue? Current => InstanceExists ? Instance!.Queue : null;

    /// <summary>
    /// True when all popups requested by placements since the player came to town have been shown or postponed.
    /// </summary>
    public static bool ArePlacementsDone =>
        InstanceExists && Instance!.m_DidTriggerEnterMapContentPlacements
        && !HasUpcomingContent(static queued => queued.sourcePlacement is not null);

    private bool AwaitsNews => !IsPaused && !IsReaching
        && TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && (!m_DidTriggerEnterMapContentPlacements || Queue.HasExpectedNews());

    /// <summary>
    /// Whether a window is about to open by itself. The loading screen stays closed until then, so that it takes no click
    /// that was meant for the town.
    /// </summary>
    internal static bool IsNewsComing => InstanceExists && Instance!.AwaitsNews;

    /// <summary>Postpones all news to the next return, because the player now sees the town.</summary>
    internal static void EndArrival()
    {
        if (InstanceExists)
            Instance!.m_HasMovedOn = true;
    }

    /// <summary>Skips the content at once when the player is not in town.</summary>
    public static void TryEnqueue(IContent? content, bool addToFront = false)
    {
        if (Current is { } queue)
            queue.Enqueue(content, addToFront);
        else
            content?.Skip();
    }

    /// <summary>Counts a window that has opened by itself without having waited in the queue.</summary>
    public static void CountNews() => News.Use();

    public static bool HasActiveContent() => Current?.HasActiveContent() == true;

    public static bool HasActiveContent(Predicate<SoloContentQueue.QueuedContent> filter) =>
        Current?.HasActiveContent(filter) == true;

    public static bool HasActiveContentOfType(ContentType type) => Current?.HasActiveContentOfType(type) == true;

    public static bool HasUpcomingContent() => Current?.HasUpcomingContent() == true;

    public static bool HasUpcomingContent(Predicate<SoloContentQueue.QueuedContent> filter) =>
        Current?.HasUpcomingContent(filter) == true;

    public static bool HasUpcomingContentOfType(ContentType type) => Current?.HasUpcomingContentOfType(type) == true;

    public static bool HasActiveOrUpcomingContent() => Current?.HasActiveOrUpcomingContent() == true;

    public static bool HasActiveOrUpcomingContent(Predicate<SoloContentQueue.QueuedContent> filter) =>
        Current?.HasActiveOrUpcomingContent(filter) == true;

    public static bool HasActiveOrUpcomingContentOfType(ContentType type) =>
        Current?.HasActiveOrUpcomingContentOfType(type) == true;

    public static bool RemoveUpcomingContent(Predicate<SoloContentQueue.QueuedContent>? filter) =>
        Current?.RemoveUpcomingContent(filter) == true;

    public static bool HasOnlyContentOfType(ContentType type) => Current?.HasOnlyContentOfType(type) == true;

    public static bool AreRemainingConsumableContentsOfTypeOnly(ContentType type) =>
        Current?.AreRemainingConsumableContentsOfTypeOnly(type) == true;
}
