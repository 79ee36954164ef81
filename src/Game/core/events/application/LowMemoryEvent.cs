namespace Marrowick.Game;

/// <summary>Memory is low: observers should drop caches that can be rebuilt.</summary>
public sealed class LowMemoryEvent : GameSignal<LowMemoryEvent>;
