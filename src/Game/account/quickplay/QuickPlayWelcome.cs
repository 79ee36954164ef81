namespace Marrowick.Game;

/// <summary>Introduces quick play after the story.</summary>
public sealed class QuickPlayWelcome : PlainWindow;
