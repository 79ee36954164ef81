using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves along a list of world positions.</summary>
/// <param name="path">The follower takes ownership of the list.</param>
public sealed class PathFollower(List<Vector2> path)
{
    private int m_PtIdx;

    /// <summary>Progress on the current segment, from 0 to 1.</summary>
    private float m_SegI;

    public Vector2 position => IsAtEnd
        ? path[^1]
        : Vector2.Lerp(path[m_PtIdx], path[m_PtIdx + 1], Math.Clamp(m_SegI, 0, 1));

    /// <summary>Unit vector; zero at the end.</summary>
    public Vector2 forward
    {
        get
        {
            var way = IsAtEnd ? Vector2.Zero : path[m_PtIdx + 1] - path[m_PtIdx];
            return way.Length() < 0.00001f ? Vector2.Zero : Vector2.Normalize(way);
        }
    }

    private bool IsAtEnd => m_PtIdx >= path.Count - 1;

    public float GetPointsCompleted() => m_PtIdx + m_SegI;

    public float GetPointsRemaining() => path.Count - 1 - m_PtIdx - m_SegI;

    public Vector2 GetDestPoint() => path[^1];

    /// <returns>False when the end had already been reached.</returns>
    public bool StepForward(float distance)
    {
        while (distance > 0)
        {
            if (IsAtEnd)
                return false;
            var left = Vector2.Distance(position, path[m_PtIdx + 1]);
            if (left > distance)
            {
                m_SegI += distance / Vector2.Distance(path[m_PtIdx], path[m_PtIdx + 1]);
                return true;
            }
            (m_PtIdx, m_SegI) = (m_PtIdx + 1, 0);
            distance -= left;
        }
        return true;
    }

    /// <summary>Skips part of the path while out of view, but never jumps into view.</summary>
    /// <param name="localRect">Bounds of the character relative to its position.</param>
    /// <returns>Whether it has jumped.</returns>
    public bool JumpForwardWhileOffscreen(float distance, Rect localRect, Rect cameraRect)
    {
        if (IsSeen())
            return false;
        var before = (m_PtIdx, m_SegI);
        StepForward(distance);
        if (!IsSeen())
            return true;
        (m_PtIdx, m_SegI) = before;
        return false;

        bool IsSeen()
        {
            var (min, max) = (localRect.Min + position, localRect.Max + position);
            return min.X < cameraRect.Max.X && max.X > cameraRect.Min.X
                && min.Y < cameraRect.Max.Y && max.Y > cameraRect.Min.Y;
        }
    }
}
