using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the screen size of objects constant when the main camera zooms.</summary>
public sealed class TransformScalerToMainCamera : Component
{
    [Authored] internal SceneObject?[] m_RootsToScale = [];

    /// <summary>Half the visible height at the objects' original size.</summary>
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
