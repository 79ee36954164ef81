namespace Marrowick.Engine;

public enum CanvasMode
{
    /// <summary>Drawn over everything else. One world unit is one screen pixel there.</summary>
    Overlay,

    /// <summary>
    /// Fills the view of its camera and is sorted among the objects there. Without a camera: an overlay.
    /// </summary>
    Camera,

    /// <summary>Placed in the world like any other object.</summary>
    World,
}
