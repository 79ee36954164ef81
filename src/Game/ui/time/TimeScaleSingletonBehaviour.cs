namespace Marrowick.Game;

/// <summary>Makes the panel for the game speed a singleton.</summary>
public sealed class TimeScaleSingletonBehaviour : SingletonBehaviour<TimeScaleView>;
