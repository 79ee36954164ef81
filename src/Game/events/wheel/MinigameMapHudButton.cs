namespace Marrowick.Game;

/// <summary>Opens the mini-games.</summary>
public sealed class MinigameMapHudButton : AMapHudButton<MinigameMapHudButton>;
