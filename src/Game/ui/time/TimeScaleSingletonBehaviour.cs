namespace Marrowick.Game;

/// <summary>Keeps the panel for the speed of the game the only one.</summary>
public sealed class TimeScaleSingletonBehaviour : SingletonBehaviour<TimeScaleView>;
