namespace Marrowick.Game;

internal sealed record PopupMessage(
    string Title,
    string Text,
    string? ButtonText,
    SceneUtils.MessagePopupClosedDelegate? OnClosed,
    bool DisallowsClosing,
    float Width);
