namespace Marrowick.Engine;

public enum CanvasMode
{
    /// <summary>Over everything else. A unit of the world is a pixel of the screen there.</summary>
    Overlay,

    /// <summary>
    /// Fills what its camera shows and lies among the things that this sees. Without a camera: an overlay.
    /// </summary>
    Camera,

    /// <summary>Stands in the world like any other thing.</summary>
    World,
}
