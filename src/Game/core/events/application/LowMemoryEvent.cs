namespace Marrowick.Game;

/// <summary>The machine is short of memory: whoever keeps what he can get again lets go of it.</summary>
public sealed class LowMemoryEvent : GameSignal<LowMemoryEvent>;
