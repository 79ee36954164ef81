namespace Marrowick.Game;

/// <summary>Announces a stage of a fish van event.</summary>
public sealed class MapQContent_CookEventIntroModal(
    LTEventInstance m_EventInstance, AssetRequirementSet? m_CookingAssetRequirements,
    AssetRequirementSet? m_CookingVenueStoreAssetRequirements)
    : AMapQContentModal(ContentType.CookEventIntroModal, ScenePaths.kCookEventIntroModal)
{
    public LTEventInstance EventInstance => m_EventInstance;

    private protected override bool NeedsBareMap => true;

    public override bool Consume()
    {
        // The player may have been at the van in the meantime.
        if (ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.CookEventInstance_Intro, m_EventInstance.instanceId))
            return false;
        m_IsActive = true;
        CookEventIntroModal.Show(m_EventInstance, null);
        return true;
    }

    private protected override bool AreAssetsLoaded() =>
        IsLoaded(m_CookingAssetRequirements) && IsLoaded(m_CookingVenueStoreAssetRequirements);
}
