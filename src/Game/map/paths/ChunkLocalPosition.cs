using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Cell of the pathfinding grid.</summary>
/// <param name="chunk">Null when the cell does not exist.</param>
/// <param name="position">Position within the chunk.</param>
public readonly record struct ChunkLocalPosition(PathingChunk? chunk, TileCell position);
