using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One message, and those that wait behind it.</summary>
public sealed class GenericMessagePopup : Component
{
    private readonly Queue<PopupMessage> m_Waiting = new();

    internal PopupMessage? Shown { get; private set; }

    /// <param name="buttonText">Empty for the usual one, null for no button.</param>
    /// <param name="width">0 for the usual one.</param>
    public void Populate(
        string title,
        string message,
        string? buttonText,
        SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate,
        bool disallowClosing,
        float width) =>
        Shown = new PopupMessage(title, message, buttonText, messagePopupClosedDelegate, disallowClosing, width);

    /// <summary>Shown when the messages before it are closed.</summary>
    public void QueueMessage(
        string title,
        string message,
        string? buttonText,
        SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate,
        bool disallowClosing,
        float width) =>
        m_Waiting.Enqueue(
            new PopupMessage(title, message, buttonText, messagePopupClosedDelegate, disallowClosing, width));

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
