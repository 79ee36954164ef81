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

    public MapStreamingNodeState State => MapStreamingNodeState.Loaded;

    public MapStreamingNodeState TargetState => MapStreamingNodeState.Loaded;

    /// <summary>In the world.</summary>
    public Rect bounds => new(Transform.Position.X, Transform.Position.Y, 0, 0);

    public LoadLock GetLoadLock() => new(this);

    /// <summary>Keeps the pictures there.</summary>
    public sealed class LoadLock(MapStreamingNode node)
    {
        /// <summary>Null once it is released.</summary>
        public MapStreamingNode? Node { get; private set; } = node;

        public void Release() => Node = null;
    }
}
