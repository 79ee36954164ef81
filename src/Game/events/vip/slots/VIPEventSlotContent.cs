/*
 * Wraps a VIP event that may be missing and compares entries by event id, so a fresh wrapper can
 * stand for one added earlier.
 */
namespace Marrowick.Game;

/// <summary>VIP event, as an entry of the event list.</summary>
public sealed class VIPEventSlotContent(VIPEvent? vipEvent) : IProgressModalSlotContent
{
    public VIPEvent? VipEvent => vipEvent;

    public int SortGroupKey => 4;

    public int SortKey => vipEvent?.id ?? -1;

    public bool IsValid => vipEvent?.IsValid() == true;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is VIPEventSlotContent content && content.VipEvent?.id == vipEvent?.id;
}
