using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Maps places on the floor to the screen.</summary>
public abstract class ACoordSystem : Component;
