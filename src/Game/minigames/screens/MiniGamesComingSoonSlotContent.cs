namespace Marrowick.Game;

/// <summary>"Coming soon" entry of the mini-game list.</summary>
public sealed class MiniGamesComingSoonSlotContent : IProgressModalSlotContent
{
    public int SortGroupKey => 6;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is MiniGamesComingSoonSlotContent;
}
