using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks a place known to the server, for authoring.</summary>
public sealed class MapGroupServerData : Component;
