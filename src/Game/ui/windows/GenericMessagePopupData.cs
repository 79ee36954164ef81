namespace Marrowick.Game;

/// <summary>A message that waits for its turn.</summary>
/// <param name="buttonText">Empty for the usual one, null for no button.</param>
/// <param name="disallowClosing">The button does something, but the message stays.</param>
public sealed record GenericMessagePopupData(
    string title,
    string message,
    string? buttonText,
    SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate,
    bool disallowClosing);
