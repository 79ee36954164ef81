using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The floor as far as one can walk on it.</summary>
public sealed class NavGrid : Component;
