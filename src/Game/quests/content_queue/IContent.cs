namespace Marrowick.Game;

/// <summary>Popup that waits for its turn in town, is shown, and then makes way for the next.</summary>
public interface IContent
{
    ContentType Type { get; }

    /// <summary>
    /// Whether it opens without the player having asked for it. Only one such popup does at a return to town, and the
    /// others wait for the next.
    /// </summary>
    bool IsNews => false;

    /// <summary>Whether it asks the player to buy or to watch something.</summary>
    bool IsOffer => false;

    /// <summary>Called once per frame, while it waits and while it is shown.</summary>
    void Tick(bool isUpcomingContent) { }

    /// <summary>Returns whether it can be shown now.</summary>
    bool CanConsume();

    /// <summary>Whether it will soon be ready. Until then, later popups wait that could not be shown after it.</summary>
    bool IsLoading => false;

    /// <summary>Called when it will never be shown. Pending callbacks must run here.</summary>
    void Skip() { }

    /// <summary>Shows the popup when its turn has come.</summary>
    /// <returns>False when there is nothing to show after all.</returns>
    bool Consume();

    /// <summary>Called once per frame while it is shown. Its turn ends when this returns false.</summary>
    bool IsActive();
}
