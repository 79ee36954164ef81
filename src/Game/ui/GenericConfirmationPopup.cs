using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A question that the player answers with yes or no.</summary>
public sealed class GenericConfirmationPopup : Component
{
    private SceneUtils.ConfirmationPopupClosedDelegate? m_OnClosed;

    internal string Title { get; private set; } = "";

    internal string Message { get; private set; } = "";

    internal string YesButtonText { get; private set; } = "";

    internal string NoButtonText { get; private set; } = "";

    /// <param name="yesButtonText">Empty for the usual one, as the other.</param>
    public void Populate(
        string title,
        string message,
        string yesButtonText,
        string noButtonText,
        SceneUtils.ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate)
    {
        Title = title;
        Message = message;
        YesButtonText = yesButtonText;
        NoButtonText = noButtonText;
        m_OnClosed = confirmationPopupClosedDelegate;
    }

    internal void Close(bool isConfirmed)
    {
        if (SceneObject.Scene is { } scene)
            Runtime.Scenes.Unload(scene);
        // Last: it may bring the next question.
        m_OnClosed?.Invoke(isConfirmed);
    }
}
