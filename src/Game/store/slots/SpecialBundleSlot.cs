/*
 * Uses the base stall unchanged except for its offer type.
 */
namespace Marrowick.Game;

public sealed class SpecialBundleSlot : GlobalStoreSlot
{
    public override string OfferType => "specialBundle";
}
