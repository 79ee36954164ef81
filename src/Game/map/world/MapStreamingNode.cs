using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Something in town whose pictures come and go with the camera. All are there so far.</summary>
[Unbuilt("town")]
public class MapStreamingNode : Component
{
    /// <summary>Its pictures have come.</summary>
    public event Action<MapStreamingNode> OnDataLoaded
    {
        add { }
        remove { }
    }
}
