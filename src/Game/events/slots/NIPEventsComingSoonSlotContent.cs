namespace Marrowick.Game;

/// <summary>"Coming soon" entry of the event list.</summary>
public class NIPEventsComingSoonSlotContent : IProgressModalSlotContent
{
    public virtual int SortGroupKey => 6;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is NIPEventsComingSoonSlotContent;
}
