using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marker component for scenes that run on their own.</summary>
public sealed class Bootstrapped : Component;
