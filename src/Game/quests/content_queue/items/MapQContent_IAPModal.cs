/*
 * Chooses its package only when its turn comes, by asking MapQGenerator_IAPModal, and gives up the
 * turn if there is none.
 */
namespace Marrowick.Game;

/// <summary>Opens the window of the next automatic store package.</summary>
public sealed class MapQContent_IAPModal() : AMapQContentModal(ContentType.IAPModal, ScenePaths.kIAPModal)
{
    private StorePackage? m_StorePackage;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_iap_modal", "bundle_iap_modal_scene"];

    public override bool IsOffer => true;

    public override bool Consume()
    {
        m_StorePackage = MapQGenerator_IAPModal.GetNextModal();
        if (m_StorePackage is null)
            return false;
        // Set only once a package is found, so a refused turn leaves the item inactive.
        m_IsActive = true;
        m_StorePackage.MarkAsAutoPopped();
        IAPModalInstantiator.Show(m_StorePackage);
        return true;
    }
}
