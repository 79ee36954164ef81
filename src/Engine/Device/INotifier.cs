namespace Marrowick.Engine;

/// <summary>Shows desktop notifications. Called on the main thread only.</summary>
public interface INotifier
{
    /// <summary>False until the desktop has answered, or when it does not support notifications.</summary>
    bool IsAvailable { get; }

    /// <param name="id">Replaces an earlier notification with the same id.</param>
    void Show(int id, string title, string text);

    /// <summary>Removes a notification that is still visible.</summary>
    void Hide(int id);

    /// <summary>Returns true when the player has clicked a notification since the last call.</summary>
    bool TakeChoice();
}
