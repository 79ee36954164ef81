namespace Marrowick.Game;

/// <summary>Says that there will be events.</summary>
public class NIPEventsComingSoonSlotContent : IProgressModalSlotContent
{
    public virtual int SortGroupKey => 6;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is NIPEventsComingSoonSlotContent;
}
