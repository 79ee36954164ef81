namespace Marrowick.Game;

/// <summary>Each run of a venue event is announced, opened and closed once.</summary>
public sealed class MapQGenerator_VVEModals(SoloContentQueue contentQueue, AssetRequirementSet? assetRequirements)
    : IContentGenerator
{
    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type is not (ContentType.VVEIntroModal or ContentType.VVEOutroModal or ContentType.VVEComingSoonModal)
            || CheatsController.Instance.GetEventPopupsOff()
            || contentQueue.HasActiveOrUpcomingContentOfType(placement.type))
            return;
        var due = LTEventManager.Instance.EventInstances.FirstOrDefault(instance =>
            LTEventUtils.IsEventInstanceOfType(LTEventType.vve, instance)
            && (placement.context_int < 1 || placement.context_int == instance.eventId)
            && IsDue(instance, placement.type, now));
        if (due is null)
            return;
        outputContent.Add(placement.type switch
        {
            ContentType.VVEComingSoonModal => new MapQContent_VVEComingSoonModal(due, assetRequirements),
            ContentType.VVEIntroModal =>
                new MapQContent_VVEIntroOutroModal(due, VVEIntroOutroModal.Mode.Intro, assetRequirements),
            _ => new MapQContent_VVEIntroOutroModal(due, VVEIntroOutroModal.Mode.Outro, assetRequirements),
        });
    }

    private static bool IsDue(LTEventInstance instance, ContentType type, DateTime now)
    {
        var (isTime, viewed) = type switch
        {
            ContentType.VVEComingSoonModal => (instance.IsUpcoming(now), ViewedItemType_IntId.VVEEventInstance_ComingSoon),
            ContentType.VVEIntroModal => (instance.IsActive(now), ViewedItemType_IntId.VVEEventInstance_Intro),
            _ => (instance.HasEnded(now), ViewedItemType_IntId.VVEEventInstance_Outro),
        };
        return isTime && instance.IsUnlockLevelReached()
            && !ViewedItemManager.Instance.IsViewed(viewed, instance.instanceId);
    }
}
