namespace Marrowick.Game;

/// <summary>Announces each stage of a fish van event that the player can play.</summary>
public sealed class MapQGenerator_CookEventIntroModal(
    SoloContentQueue contentQueue, AssetRequirementSet? m_CookingAssetRequirements,
    AssetRequirementSet? m_CookingVenueStoreAssetRequirements) : IContentGenerator
{
    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type != ContentType.CookEventIntroModal
            || contentQueue.HasActiveOrUpcomingContentOfType(ContentType.CookEventIntroModal))
            return;
        outputContent.AddRange(
            from instance in LTEventManager.Instance.EventInstances
            where LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, instance)
                && instance.IsUnlockLevelReached() && instance.IsActive(now)
                && !ViewedItemManager.Instance.IsViewed(
                    ViewedItemType_IntId.CookEventInstance_Intro, instance.instanceId)
            select new MapQContent_CookEventIntroModal(
                instance, m_CookingAssetRequirements, m_CookingVenueStoreAssetRequirements));
    }
}
