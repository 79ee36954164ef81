namespace Marrowick.Game;

/// <summary>Tells the player after the story that there is always a shift to play.</summary>
public sealed class QuickPlayWelcome : PlainWindow;
