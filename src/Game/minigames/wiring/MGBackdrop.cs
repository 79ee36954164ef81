using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stretches the picture behind a game, so that it reaches the edges of a window of any shape.</summary>
public sealed class MGBackdrop : Component
{
    [Authored] internal Camera m_Camera = null!;

    /// <summary>As it is drawn, in units of the world.</summary>
    [Authored] internal Vector2 m_Size;

    private Vector3 m_Scale;

    protected override void Created() => m_Scale = Transform.LocalScale;

    protected override void Frame()
    {
        var seen = new Vector2(m_Camera.HalfHeight * m_Camera.Aspect, m_Camera.HalfHeight) * 2 / m_Size;
        Transform.LocalScale = m_Scale * new Vector3(Vector2.Max(seen, Vector2.One), 1);
    }
}
