namespace Marrowick.Game;

/// <summary>Follows links into the game.</summary>
public sealed partial class DeepLinkManager;
