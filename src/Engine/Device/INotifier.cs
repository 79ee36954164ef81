namespace Marrowick.Engine;

/// <summary>Shows short notices on the desktop, beside the game's window. All calls come from the main thread.</summary>
public interface INotifier
{
    /// <summary>False until the desktop has answered, and where nobody shows notices.</summary>
    bool IsAvailable { get; }

    /// <param name="id">A later notice takes the place of an earlier one with the same.</param>
    void Show(int id, string title, string text);

    /// <summary>Takes it away, if it is still there.</summary>
    void Hide(int id);

    /// <summary>Whether the player has chosen a notice since the last call.</summary>
    bool TakeChoice();
}
