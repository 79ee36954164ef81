using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What is on its object does not count for the size of a part of the town.</summary>
public sealed class IgnoreForChunkBoundsCalc : Component;
