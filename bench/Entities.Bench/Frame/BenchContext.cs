/*
 * Names and types the slots of the context by number: slots below 284 hold values, those from 284
 * on hold flags.
 */
namespace Marrowick.Entities.Bench;

public sealed class BenchContext() : Context<BenchEntity>(new ContextInfo(
    "Bench", [.. s_Slots.Select(slot => $"Slot{slot}")], [.. s_Slots.Select(TypeOf)]))
{
    private static readonly IEnumerable<int> s_Slots = Enumerable.Range(0, FrameScript.SlotCount);

    private static Type TypeOf(int slot) =>
        FrameScript.IsFlag(slot) ? typeof(FlagComponent) : typeof(ValueComponent);
}
