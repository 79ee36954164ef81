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

    /// <summary>
    /// Whether quests may show scenes and rewards by themselves. Otherwise they wait for a click on the list of quests, or
    /// for the next shift.
    /// </summary>
    public bool IncludesStory { get; private set; } = true;

    /// <summary>
    /// Whether the player sees only the town, with nothing about to open, and has clicked nothing there yet.
    /// </summary>
    public bool IsTownFree { get; set; }

    /// <summary>Whether the player has just started the game and done nothing yet.</summary>
    public bool IsStart { get; private set; }

    /// <summary>
    /// Whether a quest beside the story has already paid its reward. Others then wait, so that they come together.
    /// </summary>
    public bool IsRewarded { get; private set; }

    public void Renew(bool isStart = false) =>
        (IsUsed, IncludesOffers, IncludesStory, IsStart, IsRewarded) = (false, true, true, isStart, false);

    public void RefuseStory() => (IncludesStory, IsStart) = (false, false);

    /// <summary>Called when the player has done something for the story.</summary>
    public void AllowStory() => (IncludesStory, IsStart) = (true, false);

    public void RefuseRewards() => IsRewarded = true;

    public void RefuseOffers() => IncludesOffers = false;

    public void Use() => IsUsed = true;
}
