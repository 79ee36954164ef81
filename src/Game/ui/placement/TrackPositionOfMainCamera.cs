using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts at the position of the main camera, but does not follow it.</summary>
public sealed class TrackPositionOfMainCamera : Component
{
    protected override void Started()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        Transform.Position = camera.Transform.Position;
        Transform.LocalScale = camera.Transform.LocalScale;
    }
}
