namespace Marrowick.Entities.Bench;

public sealed class BenchContext(int slotCount) : Context<BenchEntity>(new ContextInfo(
    "Bench",
    [.. Enumerable.Range(0, slotCount).Select(slot => $"Slot{slot}")],
    [.. Enumerable.Range(0, slotCount).Select(slot => FrameScript.IsFlag(slot) ? typeof(FlagComponent) : typeof(ValueComponent))]));
