/*
 * Identifies the stall for collections, with replacement inherited from AReplacedSlot.
 */
namespace Marrowick.Game;

public sealed class CollectionSlot : AReplacedSlot
{
    public override string OfferType => "collection";
}
