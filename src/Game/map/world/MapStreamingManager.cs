namespace Marrowick.Game;

/// <summary>Brings the parts of the town around the camera.</summary>
public sealed class MapStreamingManager : SingletonBehaviour<MapStreamingManager>
{
    public MapItemVisibilityIndex? mapItemVisibilityIndex;
}
