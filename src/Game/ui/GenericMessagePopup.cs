using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One message, and those that wait behind it.</summary>
public sealed class GenericMessagePopup : Component
{
    private readonly Queue<PopupMessage> m_Waiting = new();

    internal PopupMessage? Shown { get; private set; }

    internal void Populate(PopupMessage message) => Shown = message;

    /// <summary>Shown when the messages before it are closed.</summary>
    internal void QueueMessage(PopupMessage message) => m_Waiting.Enqueue(message);

    /// <summary>Closes the message; the next one takes its place, or the popup goes.</summary>
    internal void Close()
    {
        var closed = Shown;
        Shown = m_Waiting.TryDequeue(out var next) ? next : null;
        if (Shown is null && SceneObject.Scene is { } scene)
            Runtime.Scenes.Unload(scene);
        // Last: it may bring the next message.
        closed?.OnClosed?.Invoke();
    }
}
