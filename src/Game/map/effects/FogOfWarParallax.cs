using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Layer of fog in front of the town, which moves faster than the town (parallax).</summary>
public sealed class FogOfWarParallax : Component
{
    [Authored] internal float parallaxFactor = 0.4f;

    /// <summary>Enlargement in proportion to the parallax.</summary>
    [Authored] internal float scaleByParallax = 1;

    private Camera? m_MainCamera;

    protected override void Created()
    {
        m_MainCamera = Runtime.Drawing.MainCamera;
        var growth = 1 + parallaxFactor * scaleByParallax;
        Transform.LocalScale *= new Vector3(growth, growth, 1);
    }

    protected override void Frame()
    {
        var parent = SceneObject.Parent;
        if (m_MainCamera == null || parent == null)
            return;
        var way = parent.Transform.Position - m_MainCamera.Transform.Position;
        Transform.LocalPosition = new Vector3(way.X * parallaxFactor, way.Y * parallaxFactor / 2, 0);
    }
}
