using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks a place that the server knows, for those who author the town.</summary>
public sealed class MapGroupServerData : Component;
