using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Repeats a movement endlessly, for example for steam, clouds or windmill sails.</summary>
public sealed class Drift : Component
{
    /// <summary>Offset from the original position.</summary>
    [Authored] internal Vector2 m_Way;

    /// <summary>Degrees.</summary>
    [Authored] internal float m_Turn;

    /// <summary>Growth as a share of the size.</summary>
    [Authored] internal float m_Growth;

    /// <summary>Share of the way at each end over which the sprite fades. 0 for none.</summary>
    [Authored] internal float m_Fade;

    /// <summary>Period in seconds of a vertical squash, like beating wings. 0 for none.</summary>
    [Authored] internal float m_Beat;

    [Authored] internal float m_Period = 4;

    /// <summary>Progress when the scene opens, from 0 to 1.</summary>
    [Authored] internal float m_Phase;

    private (Vector3 Place, Vector3 Scale, float Alpha) m_Start;
    private SpriteRenderer m_Sprite = null!;

    protected override void Created()
    {
        m_Sprite = GetComponent<SpriteRenderer>()!;
        m_Start = (Transform.LocalPosition, Transform.LocalScale, m_Sprite.Colour.A);
        Show();
    }

    protected override void Frame()
    {
        m_Phase = (m_Phase + Runtime.Clock.FrameTime / m_Period) % 1;
        Show();
    }

    private void Show()
    {
        Transform.LocalPosition = m_Start.Place + new Vector3(m_Way * m_Phase, 0);
        if (m_Turn != 0)
            Transform.LocalAngles = new Vector3(0, 0, m_Turn * m_Phase);
        var height = m_Beat > 0 ? 0.75f + 0.45f * MathF.Sin(m_Phase * m_Period / m_Beat * MathF.Tau) : 1;
        Transform.LocalScale = m_Start.Scale * new Vector3(1, height, 1) * (1 + m_Growth * m_Phase);
        if (m_Fade > 0)
            m_Sprite.Colour.A = m_Start.Alpha * Math.Min(Math.Min(m_Phase, 1 - m_Phase) / m_Fade, 1);
    }
}
