namespace Marrowick.Game;

/// <summary>Says that there will be mini-games.</summary>
public sealed class MiniGamesComingSoonSlotContent : IProgressModalSlotContent
{
    public int SortGroupKey => 6;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is MiniGamesComingSoonSlotContent;
}
