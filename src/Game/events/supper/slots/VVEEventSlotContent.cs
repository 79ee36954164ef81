namespace Marrowick.Game;

public sealed class VVEEventSlotContent(LTEventInstance? eventInstance) : NIPEventSlotContent(eventInstance)
{
    public override int SortGroupKey => 2;

    public override int SortKey => 2;
}
