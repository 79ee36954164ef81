namespace Marrowick.Game;

public static partial class SceneUtils
{
    public delegate void MessagePopupClosedDelegate();

    /// <param name="isConfirmed">True when the player chose yes.</param>
    public delegate void ConfirmationPopupClosedDelegate(bool isConfirmed);

    /// <summary>Shows a message. If one is open, the new one is queued in the same popup.</summary>
    /// <param name="buttonText">Empty for the default text, null for no button.</param>
    /// <param name="width">0 for the default width.</param>
    public static void DisplayGenericMessagePopup(
        string title,
        string message,
        string? buttonText = "",
        MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false,
        float width = 0) =>
        DisplayMessage(
            ScenePaths.kGenericMessageModal,
            new GenericMessagePopupData(title, message, buttonText, messagePopupClosedDelegate, disallowClosing),
            width);

    /// <summary>Shows a message above everything else.</summary>
    public static void DisplaySystemGenericMessagePopup(
        string title,
        string message,
        string? buttonText = "",
        MessagePopupClosedDelegate? messagePopupClosedDelegate = null,
        bool disallowClosing = false,
        float width = 0) =>
        DisplayMessage(
            ScenePaths.kSystemGenericMessageModal,
            new GenericMessagePopupData(title, message, buttonText, messagePopupClosedDelegate, disallowClosing),
            width);

    /// <inheritdoc cref="GenericConfirmationPopup.Populate"/>
    public static void DisplayGenericConfirmationPopup(
        string title,
        string message,
        string yesButtonText,
        string noButtonText,
        ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate,
        bool isLeaving = false) =>
        PushAndFill<GenericConfirmationPopup>(
            ScenePaths.kGenericConfirmationModal,
            popup => popup.Populate(
                title, message, yesButtonText, noButtonText, confirmationPopupClosedDelegate, isLeaving));

    /// <summary>Takes text ids; an unknown id is shown as it is.</summary>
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

    /// <summary>Takes text ids; an unknown id is shown as it is.</summary>
    public static void DisplayGenericLocalizedConfirmationPopup(
        string locTitle,
        string locMessage,
        string? locYesButtonText,
        string? locNoButtonText,
        ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate,
        bool isLeaving = false) =>
        DisplayGenericConfirmationPopup(
            Localize(locTitle),
            Localize(locMessage),
            Localize(locYesButtonText),
            Localize(locNoButtonText),
            confirmationPopupClosedDelegate,
            isLeaving);

    /// <summary>Opens a popup, or queues the message if one is open or still loading.</summary>
    private static void DisplayMessage(AssetPath scenePath, GenericMessagePopupData message, float width)
    {
        var scenes = SceneManager.Instance;
        var open = scenes.GetSceneAtIndex(scenes.GetSceneIndex(scenePath)) is { IsLoaded: true } scene
            ? GetComponentInScene<GenericMessagePopup>(scene)
            : null;
        if (open != null)
        {
            open.QueueMessage(message, width);
            return;
        }
        var onTheWay = GameState.Of<MessagesOnTheWay>();
        if (onTheWay.TryGetValue(scenePath, out var waiting))
        {
            waiting.Add((message, width));
            return;
        }
        onTheWay[scenePath] = [];
        PushAndFill<GenericMessagePopup>(
            scenePath,
            popup =>
            {
                popup.Populate(message, width);
                foreach (var (next, nextWidth) in onTheWay[scenePath])
                    popup.QueueMessage(next, nextWidth);
                onTheWay.Remove(scenePath);
            },
            () => onTheWay.Remove(scenePath));
    }

    private static string Localize(string? id) =>
        string.IsNullOrEmpty(id) ? ""
        : StringManager.Instance.HasString(id) ? StringManager.Instance.GetString(id)
        : id;

    /// <summary>Messages by popup that wait until the popup has loaded.</summary>
    private sealed class MessagesOnTheWay : Dictionary<AssetPath, List<(GenericMessagePopupData Message, float Width)>>;
}
