namespace Marrowick.Game;

/// <summary>
/// Counts the windows that open without having been asked for. The town is also left for the wheels or the dressing
/// room, so that the count lasts from one shift to the next.
/// </summary>
public sealed class NewsAllowance
{
    /// <summary>Windows that may open by themselves at one return. Players come to play.</summary>
    public const int Most = 1;

    public int Left { get; private set; } = Most;

    /// <summary>
    /// Whether offers may open. They would look like the answer to a window that the player has just closed.
    /// </summary>
    public bool IncludesOffers { get; private set; } = true;

    /// <summary>
    /// Whether the player has just come to town, or has just closed a window that opened by itself. Later they are about
    /// to click something, and a window that opened now would take the click.
    /// </summary>
    public bool IsArrival { get; set; } = true;

    public void Renew() => (Left, IncludesOffers) = (Most, true);

    public void RefuseOffers() => IncludesOffers = false;

    public void Take(int windows) => Left = Math.Max(Left - windows, 0);
}
