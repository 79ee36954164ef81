namespace Marrowick.Game;

/// <summary>Lets things turn up in town. The server has none yet.</summary>
[Unbuilt("town")]
public sealed class MapSpawnObjectController : ASingleton<MapSpawnObjectController>
{
    public void RegisterMapSpawnObjects(MapSpawnObject[]? mapSpawnObjects) { }
}
