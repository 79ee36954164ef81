using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Colour overlay of the whole room, below everything in it. Transparent until a colour is set.</summary>
public sealed class Vignette : Component
{
    private const float Seconds = 0.5f;

    /// <summary>Larger than the picture, whose edges would be bare while the camera shakes.</summary>
    private const float kMargin = 1.08f;

    private static readonly ShaderValue s_Inner = "_InnerColor", s_Outer = "_OuterColor";

    /// <summary>Must use the shader "Sprites/Vignette".</summary>
    [Authored] internal SpriteRenderer m_Veil = null!;

    public void Show(Colour inner, Colour outer)
    {
        Runtime.Tweens.Kill(this);
        m_Veil.IsEnabled = true;
        Glide(s_Inner, inner);
        Glide(s_Outer, outer).OnEnd(() => m_Veil.IsEnabled = inner.A > 0 || outer.A > 0);
    }

    protected override void LateFrame()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (!m_Veil.IsEnabled || camera == null)
            return;
        var size = new Vector2(camera.Aspect, 1) * 2 * camera.HalfHeight / m_Veil.Sprite!.Size;
        m_Veil.Transform.LocalScale = new Vector3(size * kMargin, 1);
    }

    private Tween Glide(ShaderValue name, Colour end)
    {
        var material = m_Veil.OwnMaterial;
        return Tween.Value(() => material.GetColour(name), colour => material.Set(name, colour), end, Seconds)
            .BoundTo(this).Named(this);
    }
}
