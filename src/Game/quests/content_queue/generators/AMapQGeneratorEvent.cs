namespace Marrowick.Game;

/// <summary>Announces each run of an event, and shows its intro and outro, once each.</summary>
public abstract class AMapQGeneratorEvent(SoloContentQueue contentQueue, LTEventType eventType) : IContentGenerator
{
    /// <summary>By id. Events that the server no longer lists, but whose outro has not been shown.</summary>
    private readonly Dictionary<int, LTEventInstance> m_EndedEvents = [];

    public void OnActivate() => LTEventManager.Instance.OnEventInstancesRemoved += OnInstancesRemoved;

    public void OnDeactivate()
    {
        if (LTEventManager.InstanceOrNull is { } events)
            events.OnEventInstancesRemoved -= OnInstancesRemoved;
        m_EndedEvents.Clear();
    }

    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        // Returns early, because this runs in every frame in which nothing is shown, and the search below allocates
        // memory.
        if (GetTerms(placement.type) is not { } terms
            || CheatsController.Instance.GetEventPopupsOff()
            || contentQueue.HasActiveOrUpcomingContentOfType(placement.type)
            || FindDue(placement, now, terms.Time, terms.Viewed) is not { } due)
            return;
        m_EndedEvents.Remove(due.instanceId);
        outputContent.Add(Make(placement.type, due));
    }

    /// <returns>When it is shown, and the flag that marks it as seen; null for types of other generators.</returns>
    private protected abstract (TimeTense Time, ViewedItemType_IntId Viewed)? GetTerms(ContentType type);

    private protected abstract IContent Make(ContentType type, LTEventInstance instance);

    private LTEventInstance? FindDue(Placement placement, DateTime now, TimeTense time, ViewedItemType_IntId viewed) =>
        LTEventManager.Instance.EventInstances
            .Where(instance => LTEventUtils.IsEventInstanceOfType(eventType, instance))
            .Concat(m_EndedEvents.Values)
            .FirstOrDefault(instance => (placement.context_int < 1 || placement.context_int == instance.eventId)
                && instance.IsValid()
                && instance.GetTimeTense(now) == time
                && instance.IsUnlockLevelReached()
                && !ViewedItemManager.Instance.IsViewed(viewed, instance.instanceId));

    private void OnInstancesRemoved(IReadOnlyList<LTEventInstance> instances)
    {
        foreach (var instance in instances.Where(instance => LTEventUtils.IsEventInstanceOfType(eventType, instance)))
            m_EndedEvents[instance.instanceId] = instance;
    }
}
