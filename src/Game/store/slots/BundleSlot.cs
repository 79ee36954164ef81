/*
 * Identifies the stall for bundles, with replacement inherited from AReplacedSlot.
 */
namespace Marrowick.Game;

public sealed class BundleSlot : AReplacedSlot
{
    public override string OfferType => GlobalStoreManager.Bundles;
}
