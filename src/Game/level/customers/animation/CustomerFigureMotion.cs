using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules a guest is at the door, or on his chair, from one frame to the next. For the eye he comes up the path
/// outside, and leaps to his chair.
/// </summary>
public sealed class CustomerFigureMotion : Component
{
    private const float EntranceSeconds = 0.26f;
    private const float LeapSeconds = 0.32f;
    private const float LeapHeight = 0.55f;
    private const float LandingSeconds = 0.24f;

    /// <summary>Holds the figure, and is moved away from where the guest is.</summary>
    [Authored] internal Transform m_Body = null!;

    private SceneObject? m_Place;
    private Vector3 m_LastPosition;
    private Arc m_Leap;

    /// <summary>Shares of the two movements that are over.</summary>
    private float m_Entrance;

    private float m_Landing;

    protected override void Enabled() => (m_Place, m_Entrance, m_Leap, m_Landing) = (null, 0, default, 1);

    protected override void LateFrame()
    {
        if (m_Place != null && m_Place != SceneObject.Parent)
            (m_Leap, m_Landing) = (new Arc(m_LastPosition, LeapHeight, LeapSeconds), 0);
        m_Place = SceneObject.Parent;
        if (m_Entrance < 1 || m_Landing < 1)
            Move(Runtime.Clock.FrameTime);
        m_LastPosition = m_Body.Position;
    }

    private void Move(float seconds)
    {
        m_Entrance = Math.Min(1, m_Entrance + seconds / EntranceSeconds);
        m_Body.Position = m_Leap.Advance(Transform.Position);
        if (m_Leap.IsOver)
            m_Landing = Math.Min(1, m_Landing + seconds / LandingSeconds);
        var size = Ease.OutQuadratic.At(m_Entrance);
        var stretch = 1 + 0.08f * m_Leap.Rise - 0.13f * MathF.Sin(MathF.Tau * m_Landing) * (1 - m_Landing);
        m_Body.LocalScale = new Vector3(size / stretch, size * stretch, 1);
    }
}
