namespace Marrowick.Game;

/// <summary>Knows in which zones of the town the player looks around. The town has no zones yet.</summary>
[Unbuilt("town")]
public sealed class MapZoneManager : SingletonBehaviour<MapZoneManager>;
