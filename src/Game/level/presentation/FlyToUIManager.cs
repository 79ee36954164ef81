using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sends rewards from its place to the HUD.</summary>
public sealed class FlyToUIManager : Component;
