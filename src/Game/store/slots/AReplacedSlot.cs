namespace Marrowick.Game;

/// <summary>A stall that gives way to the next package when its own has ended.</summary>
public abstract class AReplacedSlot : GlobalStoreSlot
{
    public override bool HasNewBanner() => true;

    public override void Expired() => LockOffersAndSlideOut();
}
