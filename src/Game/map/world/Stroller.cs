using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Somebody who walks up and down a street, and looks around at each end.</summary>
public sealed class Stroller : Component
{
    private const string Walking = "Traveling";
    private const string Resting = "WaitingInLine";

    /// <summary>Of the pace at which guests come in.</summary>
    private const float Leisure = 0.62f;

    /// <summary>Below it: it is mirrored, while a tap squashes this object.</summary>
    [Authored] internal SkeletonAnimation m_Figure = null!;

    /// <summary>In the space of the parent; he begins at the first.</summary>
    [Authored] internal Vector2[] m_Way = [];

    /// <summary>Units a second.</summary>
    [Authored] internal float m_Speed;

    [Authored] internal float m_RestSeconds;

    private int m_Next = 1;
    private int m_Direction = 1;
    private float m_RestLeft;

    protected override void Frame()
    {
        if (!m_Figure.IsValid)
            return;
        m_RestLeft -= Runtime.Clock.FrameTime;
        var isResting = m_RestLeft > 0;
        (m_Figure.AnimationName, m_Figure.TimeScale) = isResting ? (Resting, 1) : (Walking, Leisure);
        if (!isResting)
            Walk();
    }

    private void Walk()
    {
        var (here, goal) = (Transform.LocalPosition.AsVector2(), m_Way[m_Next]);
        var size = m_Figure.Transform.LocalScale;
        m_Figure.Transform.LocalScale = size with { X = MathF.CopySign(size.X, goal.X - here.X) };
        var next = MathUtils.MoveTowards(here, goal, m_Speed * Runtime.Clock.FrameTime);
        Transform.LocalPosition = new Vector3(next, 0);
        if (next != goal)
            return;
        if (m_Next == 0 || m_Next == m_Way.Length - 1)
            (m_Direction, m_RestLeft) = (-m_Direction, m_RestSeconds);
        m_Next += m_Direction;
    }
}
