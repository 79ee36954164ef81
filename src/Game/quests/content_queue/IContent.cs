namespace Marrowick.Game;

/// <summary>Popup that waits for its turn in town, is shown, and then makes way for the next.</summary>
public interface IContent
{
    ContentType Type { get; }

    /// <summary>Whether it is a window that the player has not asked for. It may have to wait for another return.</summary>
    bool IsNews => false;

    /// <summary>Called once per frame, while it waits and while it is shown.</summary>
    void Tick(bool isUpcomingContent) { }

    /// <summary>Returns whether it can be shown now.</summary>
    bool CanConsume();

    /// <summary>Whether it will soon be ready. Until then, later popups that share one of its limits wait.</summary>
    bool IsLoading => false;

    /// <summary>Called when it will never be shown. Pending callbacks must run here.</summary>
    void Skip() { }

    /// <summary>Shows the popup when its turn has come.</summary>
    /// <returns>False when there is nothing to show after all.</returns>
    bool Consume();

    /// <summary>Called once per frame while it is shown. Its turn ends when this returns false.</summary>
    bool IsActive();
}
