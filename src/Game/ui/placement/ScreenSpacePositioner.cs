using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps its object at a relative position of the main camera's view, whatever the window's aspect ratio.
/// </summary>
public sealed class ScreenSpacePositioner : AApplyAllBehaviour<ScreenSpacePositioner>
{
    /// <summary>0 (left) to 1 (right).</summary>
    [Authored] internal float m_ViewportX;

    /// <summary>0 (bottom) to 1 (top).</summary>
    [Authored] internal float m_ViewportY;

    public override void Apply()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        var place = camera.ViewToWorld(new Vector3(m_ViewportX, m_ViewportY, 0));
        Transform.Position = place with { Z = Transform.Position.Z };
    }

    protected override void Started() => Apply();
}
