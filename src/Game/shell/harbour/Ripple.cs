using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A ring on the water that grows, fades and is gone.</summary>
public sealed class Ripple : Component
{
    private const float Length = 0.9f;

    private readonly Material m_Material = new("ripple");
    private float m_Age;

    protected override void Created()
    {
        var ring = GetComponent<MeshRenderer>();
        if (ring != null)
            ring.Material = m_Material;
        Show();
    }

    protected override void Frame()
    {
        m_Age += Runtime.Clock.FrameTime;
        Show();
        if (m_Age >= Length)
            SceneObject.Destroy();
    }

    private void Show()
    {
        var left = 1 - Math.Min(m_Age / Length, 1);
        var size = 1 - left * left * left;
        Transform.LocalScale = new Vector3(size, size * 0.4f, 1);
        m_Material.Colour = Colour.White.WithAlpha(left);
    }
}
