using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The part of the town that it stands in counts as always in view.</summary>
public sealed class MapChunkAlwaysLoadedFlag : Component;
