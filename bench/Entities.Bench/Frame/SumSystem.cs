/*
 * Reacts to components added in one slot, filters the collected entities and adds their values to
 * its own entry of the shared sums. The number comes from the type argument, so each closed type
 * has its own static slot: number 85 listens to flag 5 in slot 289 and reads values from slot 0.
 */
using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>Sums the changed values of its slot; for a flag, those of the first common slot.</summary>
public sealed class SumSystem<TNumber>(Context<BenchEntity> context, uint[] sums)
    : ReactiveSystem<BenchEntity>(context) where TNumber : TypeNumber.INumber
{
    private static readonly int s_Slot = SystemSlots[TNumber.Value];
    private static readonly bool s_IsFlag = IsFlag(s_Slot);
    private static readonly int s_ValueSlot = s_IsFlag ? Common(0) : s_Slot;

    protected override Collector<BenchEntity> GetTrigger(Context<BenchEntity> context) =>
        new(context, Matcher<BenchEntity>.AllOf(s_Slot).Added());

    /// <summary>
    /// The presence check comes first, because ValueOf needs the component to exist. It also drops
    /// entities that no longer have it when the system runs.
    /// </summary>
    protected override bool Filter(BenchEntity entity) =>
        entity.HasComponent(s_Slot) && (s_IsFlag || (ValueOf(entity) & 7) != 0);

    protected override void Execute(List<BenchEntity> entities)
    {
        foreach (var entity in entities) sums[TNumber.Value] += (uint)(ValueOf(entity) * 31 + TNumber.Value);
    }

    private static int ValueOf(BenchEntity entity) => ((ValueComponent)entity.GetComponent(s_ValueSlot)).value;
}
