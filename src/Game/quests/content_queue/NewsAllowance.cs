namespace Marrowick.Game;

/// <summary>
/// Counts the windows that open without having been asked for. The queue shows one at a return, or two that belong
/// together. The town is also left for the wheels or the dressing room, so that the count lasts from one shift to the
/// next.
/// </summary>
public sealed class NewsAllowance
{
    /// <summary>Windows that may open by themselves at one return.</summary>
    public const int Most = 2;

    public int Left { get; private set; } = Most;

    /// <summary>
    /// Whether offers may open. They would look like the answer to a window that the player has just closed.
    /// </summary>
    public bool IncludesOffers { get; private set; } = true;

    public void Renew() => (Left, IncludesOffers) = (Most, true);

    public void RefuseOffers() => IncludesOffers = false;

    /// <summary>Counts a window that did not wait in the queue. Something of the queue may still follow it.</summary>
    public void Take() => Left = Math.Max(Left - 1, 0);

    /// <summary>Leaves everything else for other returns.</summary>
    public void UseUp() => Left = 0;
}
