namespace Marrowick.Game;

/// <summary>Makes the counter on the same object the singleton.</summary>
public sealed class FrameRateCounterSingletonBehaviour : SingletonBehaviour<FrameRateCounter>;
