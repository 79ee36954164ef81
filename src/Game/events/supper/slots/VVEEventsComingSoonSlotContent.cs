namespace Marrowick.Game;

public sealed class VVEEventsComingSoonSlotContent : NIPEventsComingSoonSlotContent
{
    public override int SortGroupKey => 2;
}
