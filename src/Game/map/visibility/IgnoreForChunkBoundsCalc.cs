using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Excludes its object from the bounds of a map chunk.</summary>
public sealed class IgnoreForChunkBoundsCalc : Component;
