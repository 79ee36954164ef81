namespace Marrowick.Game;

/// <summary>The town map is the current screen again.</summary>
public sealed class MapEnteredEvent : GameSignal<MapEnteredEvent>;
