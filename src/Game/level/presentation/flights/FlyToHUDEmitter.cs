using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks where things begin their flight to the HUD.</summary>
public sealed class FlyToHUDEmitter : Component;
