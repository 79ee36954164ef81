using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps things as large on the screen as they were made, however much the main camera shows.</summary>
public sealed class TransformScalerToMainCamera : Component
{
    [Authored] internal SceneObject?[] m_RootsToScale = [];

    /// <summary>Half of the height that the camera showed when they were made.</summary>
    [Authored] internal float m_BaseOrthoSize = 3.75f;

    protected override void Started()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        foreach (var root in m_RootsToScale)
        {
            if (root != null)
                root.Transform.LocalScale = new Vector3(camera.HalfHeight / m_BaseOrthoSize);
        }
    }
}
