namespace Marrowick.Game;

/// <param name="ButtonText">Empty for the usual one, null for no button.</param>
/// <param name="Width">0 for the usual one.</param>
internal sealed record PopupMessage(
    string Title,
    string Text,
    string? ButtonText,
    SceneUtils.MessagePopupClosedDelegate? OnClosed,
    bool DisallowsClosing,
    float Width);
