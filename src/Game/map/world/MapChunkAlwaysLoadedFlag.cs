using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes its map chunk count as always in view.</summary>
public sealed class MapChunkAlwaysLoadedFlag : Component;
