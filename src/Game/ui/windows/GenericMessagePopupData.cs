namespace Marrowick.Game;

/// <summary>Message that can be queued.</summary>
/// <param name="buttonText">Empty for the default text, null for no button.</param>
/// <param name="disallowClosing">Keeps the message open when the button is pressed.</param>
public sealed record GenericMessagePopupData(
    string title,
    string message,
    string? buttonText,
    SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate,
    bool disallowClosing);
