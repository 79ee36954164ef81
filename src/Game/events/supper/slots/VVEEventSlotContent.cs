/*
 * Gives venue events their own sort key and running group key, both 2.
 */
namespace Marrowick.Game;

public sealed class VVEEventSlotContent(LTEventInstance? eventInstance) : NIPEventSlotContent(eventInstance)
{
    public override int SortKey => 2;

    private protected override int RunningGroupKey => 2;
}
