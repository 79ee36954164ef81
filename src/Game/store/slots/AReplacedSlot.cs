namespace Marrowick.Game;

/// <summary>Stall that is replaced by the next package when its own has ended.</summary>
public abstract class AReplacedSlot : GlobalStoreSlot
{
    public override bool HasNewBanner() => true;

    public override void Expired() => LockOffersAndSlideOut();
}
