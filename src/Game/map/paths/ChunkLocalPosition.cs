using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A cell of the grid on which characters find their way.</summary>
/// <param name="chunk">None: there is no such cell.</param>
/// <param name="position">In the chunk.</param>
public readonly record struct ChunkLocalPosition(PathingChunk? chunk, TileCell position);
