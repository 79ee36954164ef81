namespace Marrowick.Game;

/// <summary>The time of the VIP levels, as one of the events that run.</summary>
public sealed class VIPEventSlotContent(VIPEvent? vipEvent) : IProgressModalSlotContent
{
    public VIPEvent? VipEvent => vipEvent;

    public int SortGroupKey => 4;

    public int SortKey => vipEvent?.id ?? -1;

    public bool IsValid => vipEvent?.IsValid() == true;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is VIPEventSlotContent content && content.VipEvent?.id == vipEvent?.id;
}
