using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves its object back and forth around its authored position, for waves, clouds or moored boats.</summary>
public sealed class Sway : Component
{
    [Authored] internal Vector2 m_Reach;

    /// <summary>Rotation to each side in degrees.</summary>
    [Authored] internal float m_Tilt;

    /// <summary>Fraction of the alpha that fades out and in.</summary>
    [Authored] internal float m_Fade;

    [Authored] internal float m_Period = 4;

    /// <summary>Start phase of the movement, from 0 to 1.</summary>
    [Authored] internal float m_Phase;

    private Vector3 m_Rest;
    private float m_RestAngle;
    private float m_RestAlpha;
    private CanvasElement? m_Element;

    protected override void Created()
    {
        (m_Rest, m_RestAngle) = (Transform.LocalPosition, Transform.LocalAngles.Z);
        m_Element = GetComponent<CanvasElement>();
        m_RestAlpha = m_Element == null ? 1 : m_Element.Colour.A;
    }

    protected override void Frame()
    {
        var turn = (float)(Runtime.Clock.GameTime / m_Period + m_Phase) * MathF.Tau;
        var sine = MathF.Sin(turn);
        // Vertical movement has twice the frequency, so that the object moves in a figure of eight.
        if (m_Reach != default)
            Transform.LocalPosition = m_Rest + new Vector3(sine * m_Reach.X, MathF.Sin(turn * 2) * m_Reach.Y, 0);
        if (m_Tilt != 0)
            Transform.LocalAngles = new Vector3(0, 0, m_RestAngle + sine * m_Tilt);
        if (m_Fade != 0 && m_Element != null)
            m_Element.Colour = m_Element.Colour.WithAlpha(m_RestAlpha * (1 - m_Fade * (0.5f + 0.5f * sine)));
    }
}
