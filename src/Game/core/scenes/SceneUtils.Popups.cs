namespace Marrowick.Game;

public static partial class SceneUtils
{
    public delegate void MessagePopupClosedDelegate();

    /// <param name="isConfirmed">The player has said yes.</param>
    public delegate void ConfirmationPopupClosedDelegate(bool isConfirmed);

    /// <summary>While one is open, the message waits for its turn in the same popup.</summary>
    /// <param name="buttonText">Empty for the usual one, null for no button.</param>
    /// <param name="width">0 for the usual one.</param>
    public static void DisplayGenericMessagePopup(
        string title,
        string message,
        string? buttonText = "",
        MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false,
        float width = 0) =>
        DisplayMessage(
            ScenePaths.kGenericMessageModal,
            new PopupMessage(title, message, buttonText, messagePopupClosedDelegate, disallowClosing, width));

    /// <summary>The same above everything else.</summary>
    public static void DisplaySystemGenericMessagePopup(
        string title,
        string message,
        string? buttonText = "",
        MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false,
        float width = 0) =>
        DisplayMessage(
            ScenePaths.kSystemGenericMessageModal,
            new PopupMessage(title, message, buttonText, messagePopupClosedDelegate, disallowClosing, width));

    /// <param name="yesButtonText">Empty for the usual one, as the other.</param>
    public static void DisplayGenericConfirmationPopup(
        string title,
        string message,
        string yesButtonText,
        string noButtonText,
        ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate) =>
        PushAndFill<GenericConfirmationPopup>(
            ScenePaths.kGenericConfirmationModal,
            popup => popup.Populate(
                title, message, yesButtonText, noButtonText, confirmationPopupClosedDelegate));

    /// <summary>Takes ids of texts; one that no text has is shown as it stands.</summary>
    public static void DisplayGenericLocalizedMessagePopup(
        string locTitle,
        string locMessage,
        string? locButtonText = "",
        MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false,
        float width = 0) =>
        DisplayGenericMessagePopup(
            Localize(locTitle),
            Localize(locMessage),
            Localize(locButtonText),
            messagePopupClosedDelegate,
            disallowClosing,
            width);

    /// <summary>Takes ids of texts; one that no text has is shown as it stands.</summary>
    public static void DisplayGenericLocalizedConfirmationPopup(
        string locTitle,
        string locMessage,
        string? locYesButtonText,
        string? locNoButtonText,
        ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate) =>
        DisplayGenericConfirmationPopup(
            Localize(locTitle),
            Localize(locMessage),
            Localize(locYesButtonText),
            Localize(locNoButtonText),
            confirmationPopupClosedDelegate);

    private static void DisplayMessage(AssetPath scenePath, PopupMessage message)
    {
        if (!TryQueue())
            PushAndFill<GenericMessagePopup>(
                scenePath,
                popup => popup.Populate(message),
                // Another message was on its way.
                () => TryQueue());

        bool TryQueue()
        {
            var scenes = SceneManager.Instance;
            var open = scenes.GetSceneAtIndex(scenes.GetSceneIndex(scenePath)) is { IsLoaded: true } scene
                ? GetComponentInScene<GenericMessagePopup>(scene)
                : null;
            if (open == null)
                return false;
            open.QueueMessage(message);
            return true;
        }
    }

    private static string Localize(string? id) =>
        string.IsNullOrEmpty(id) ? ""
        : StringManager.Instance.HasString(id) ? StringManager.Instance.GetString(id)
        : id;
}
