using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stands at a point of what the main camera shows, whatever the form of the window.</summary>
public sealed class ScreenSpacePositioner : AApplyAllBehaviour<ScreenSpacePositioner>
{
    /// <summary>0 to 1, from left to right.</summary>
    [Authored] internal float m_ViewportX;

    /// <summary>0 to 1, from bottom to top.</summary>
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
