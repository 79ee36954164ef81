/*
 * Shows the coming-soon modal for one venue event instance. Consume adds no check of its own, so
 * it always shows the modal and returns true; the asset set decides what AreAssetsLoaded reports.
 */
namespace Marrowick.Game;

/// <summary>Announces when a venue event begins.</summary>
public sealed class MapQContent_VVEComingSoonModal(LTEventInstance instance, AssetRequirementSet? assetRequirements)
    : AMapQContentModal(ContentType.VVEComingSoonModal, ScenePaths.kVVEComingSoonModal)
{
    private protected override bool NeedsBareMap => true;

    public override bool Consume()
    {
        m_IsActive = true;
        VVEComingSoonModal.Show(instance);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(assetRequirements);
}
