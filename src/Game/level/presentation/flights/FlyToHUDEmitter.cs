using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the starting point of flights to the HUD.</summary>
public sealed class FlyToHUDEmitter : Component;
