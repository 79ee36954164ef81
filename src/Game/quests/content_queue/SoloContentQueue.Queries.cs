namespace Marrowick.Game;

public sealed partial class SoloContentQueue
{
    public bool HasActiveContent() => m_ActiveContent.IsValid;

    public bool HasActiveContent(Predicate<QueuedContent> filter) => m_ActiveContent.IsValid && filter(m_ActiveContent);

    public bool HasActiveContentOfType(ContentType type) => m_ActiveContent.content?.Type == type;

    public bool HasUpcomingContent() => m_UpcomingContent.Exists(static queued => queued.IsValid);

    public bool HasUpcomingContent(Predicate<QueuedContent> filter) =>
        m_UpcomingContent.Exists(queued => queued.IsValid && filter(queued));

    public bool HasUpcomingContentOfType(ContentType type)
    {
        // A loop instead of LINQ, because this runs in every frame in which nothing is shown.
        foreach (var queued in m_UpcomingContent)
        {
            if (queued.content?.Type == type)
                return true;
        }
        return false;
    }

    /// <summary>Returns whether a window that the player has not requested can still open at this return.</summary>
    internal bool HasExpectedNews()
    {
        var now = Now;
        return m_UpcomingContent.Exists(
            queued => queued.content is { IsNews: true } && !IsPostponed(queued) && !IsOver(queued, now));
    }

    public bool HasActiveOrUpcomingContent() => HasActiveContent() || HasUpcomingContent();

    public bool HasActiveOrUpcomingContent(Predicate<QueuedContent> filter) =>
        HasActiveContent(filter) || HasUpcomingContent(filter);

    public bool HasActiveOrUpcomingContentOfType(ContentType type) =>
        HasActiveContentOfType(type) || HasUpcomingContentOfType(type);

    public bool HasActiveOrUpcomingContentWithPlacementId(int placementId)
    {
        if (m_ActiveContent.IsValidWithPlacementId(placementId))
            return true;
        foreach (var queued in m_UpcomingContent)
        {
            if (queued.IsValidWithPlacementId(placementId))
                return true;
        }
        return false;
    }

    /// <summary>Removes the first match without calling <see cref="IContent.Skip"/>.</summary>
    public bool RemoveUpcomingContent(Predicate<QueuedContent>? filter)
    {
        var i = filter is null ? -1 : m_UpcomingContent.FindIndex(queued => queued.IsValid && filter(queued));
        if (i >= 0)
            m_UpcomingContent.RemoveAt(i);
        return i >= 0;
    }

    /// <summary>Returns true when exactly one popup is waiting and it has this type. Ignores the current one.</summary>
    public bool HasOnlyContentOfType(ContentType type) =>
        m_UpcomingContent is [{ content: { } only }] && only.Type == type;

    /// <summary>Returns true when no popup of another type can be shown now.</summary>
    public bool AreRemainingConsumableContentsOfTypeOnly(ContentType type) => !m_UpcomingContent.Exists(queued =>
        queued.content is { } content && content.Type != type && !IsPostponed(queued) && content.CanConsume());
}
