namespace Marrowick.Game;

/// <summary>A mini-game in the list. One that is won often enough goes to the end.</summary>
public sealed class MiniGamesSlotContent(MiniGame miniGame) : IProgressModalSlotContent
{
    public MiniGame MiniGame => miniGame;

    public int SortGroupKey => IsCompleted ? 101 : 6;

    public int SortKey => IsCompleted ? -1 : 1;

    private bool IsCompleted => MiniGamesUtil.IsMiniGameCompleted(miniGame.instanceId);

    public bool IsSameItemAs(IProgressModalSlotContent? other) => ReferenceEquals(this, other);
}
