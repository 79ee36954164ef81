namespace Marrowick.Game;

/// <summary>
/// Lets one window open without having been asked for: players come to play. The town is also left for the wheels or the
/// dressing room, so that this holds from one shift to the next.
/// </summary>
public sealed class NewsAllowance
{
    /// <summary>Whether the window has opened already.</summary>
    public bool IsUsed { get; private set; }

    /// <summary>
    /// Whether offers may open. They would look like the answer to a window that the player has just closed.
    /// </summary>
    public bool IncludesOffers { get; private set; } = true;

    /// <summary>
    /// Whether the player has just come to town, or has just closed a window that opened by itself. Later they are about
    /// to click something, and a window that opened now would take the click.
    /// </summary>
    public bool IsArrival { get; set; } = true;

    public void Renew() => (IsUsed, IncludesOffers) = (false, true);

    public void RefuseOffers() => IncludesOffers = false;

    public void Use() => IsUsed = true;
}
