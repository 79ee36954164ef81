namespace Marrowick.Game;

/// <summary>Entry of the mini-game list. Completed games are sorted last.</summary>
public sealed class MiniGamesSlotContent(MiniGame miniGame) : IProgressModalSlotContent
{
    public MiniGame MiniGame => miniGame;

    public int SortGroupKey => IsCompleted ? 101 : 6;

    public int SortKey => IsCompleted ? -1 : 1;

    private bool IsCompleted => MiniGamesUtil.IsMiniGameCompleted(miniGame.instanceId);

    public bool IsSameItemAs(IProgressModalSlotContent? other) => ReferenceEquals(this, other);
}
