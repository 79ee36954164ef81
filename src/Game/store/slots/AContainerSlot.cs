/*
 * Gives each offer the next free container, loads its card there and fills the card with the
 * package. Subclasses choose the card and call LoadOffer, which continues in PopulateOffer when
 * the asset is available, and they can override OfferPopulated to add to a filled card.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stall with empty places, into which each package loads its own card.</summary>
public abstract class AContainerSlot : GlobalStoreSlot
{
    private protected const string Cards = "bundle_store_global_binding";

    /// <summary>One offer each.</summary>
    [Authored] internal SceneObject[] m_OfferContainers = [];

    public override bool CanAddOffer() => OffersUsed < m_OfferContainers.Length;

    /// <param name="card">Null for a package that cannot be shown.</param>
    private protected bool LoadOffer(
        AssetPath? card, StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        if (card is not { } path || !CanAddOffer())
            return Refuse(onComplete);
        // The place is taken before loading, so another offer added meanwhile gets the next one.
        var container = m_OfferContainers[OffersUsed++];
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(
            path, (_, made) => PopulateOffer(made, container, package, tileName, onComplete), instantiateIfPrefab: true);
        return true;
    }

    private protected virtual void OfferPopulated(StoreOfferSlot offer) { }

    private void PopulateOffer(
        SceneObject? made, SceneObject container, StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        var offer = made == null ? null : made.FindBelow<GlobalStoreOfferSlot>(withInactive: true);
        if (offer == null || container == null)
        {
            // A card without an offer component, or whose container is gone, would otherwise stay
            // in the scene without an owner.
            if (made != null)
                made.Destroy();
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        made!.SetParent(container, keepWorld: false);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        // Cards enter the list as their loads finish, which may differ from the container order.
        m_Offers.Add(offer);
        if (package is null)
        {
            InvokeUtils.ProtectedInvoke(onComplete, true);
            return;
        }
        // Populate may report completion later, so OfferPopulated must not rely on it.
        offer.Populate(package, tileName, 0, LargeIcons, onComplete);
        OfferPopulated(offer);
    }
}
