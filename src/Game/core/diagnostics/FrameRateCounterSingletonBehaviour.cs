namespace Marrowick.Game;

/// <summary>On the same object as a counter, makes it the one that is kept.</summary>
public sealed class FrameRateCounterSingletonBehaviour : SingletonBehaviour<FrameRateCounter>;
