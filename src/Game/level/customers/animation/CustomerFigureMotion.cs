using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules a guest is at the door, or on his chair, from one frame to the next. For the eye he steps out of the
/// doorway, and leaps to his chair.
/// </summary>
public sealed class CustomerFigureMotion : Component
{
    private const float EntranceSeconds = 0.16f;
    private const float LeapSeconds = 0.32f;
    private const float LeapHeight = 0.55f;

    /// <summary>Holds the figure, and is moved away from where the guest is.</summary>
    [Authored] internal Transform m_Body = null!;

    private SceneObject? m_Place;
    private Vector3 m_LastPosition;
    private Vector3 m_LeapStart;

    /// <summary>Shares of the two movements that are over.</summary>
    private float m_Entrance;

    private float m_Leap;

    protected override void Enabled() => (m_Place, m_Entrance, m_Leap) = (null, 0, 1);

    protected override void LateFrame()
    {
        if (m_Place != null && m_Place != SceneObject.Parent)
            (m_LeapStart, m_Leap) = (m_LastPosition, 0);
        m_Place = SceneObject.Parent;
        if (m_Entrance < 1 || m_Leap < 1)
            Move(Runtime.Clock.FrameTime);
        m_LastPosition = m_Body.Position;
    }

    private void Move(float seconds)
    {
        m_Entrance = Math.Min(1, m_Entrance + seconds / EntranceSeconds);
        m_Leap = Math.Min(1, m_Leap + seconds / LeapSeconds);
        var height = 4 * m_Leap * (1 - m_Leap);
        var way = Vector3.Lerp(m_LeapStart, Transform.Position, Ease.OutQuadratic.At(m_Leap));
        m_Body.Position = way + new Vector3(0, LeapHeight * height, 0);
        var size = float.Lerp(0.5f, 1, Ease.OutBack.At(m_Entrance));
        var stretch = 1 + 0.08f * height;
        m_Body.LocalScale = new Vector3(size / stretch, size * stretch, 1);
    }
}
