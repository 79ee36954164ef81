using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Moves a point along a path, for objects without an entity.</summary>
public struct SimpleNavGridPathWalker
{
    private List<NavGridPos>? m_Path;
    private int m_CurPathIdx;

    public Vector3 CurPos { get; private set; }

    public readonly bool HasPathPts => m_Path is { Count: > 0 };

    [MemberNotNullWhen(false, nameof(m_Path))]
    public readonly bool IsFinished => m_Path is null || m_CurPathIdx + 1 >= m_Path.Count;

    /// <summary>Sets the path. The list is not copied.</summary>
    public void SetPath(List<NavGridPos> path) =>
        (m_Path, m_CurPathIdx, CurPos) = (path, 0, path.Count > 0 ? path[0].position : default);

    public void WalkPath(float distance)
    {
        while (distance > 0 && !IsFinished)
        {
            var end = m_Path[m_CurPathIdx + 1].position;
            var rest = Vector3.Distance(CurPos, end);
            CurPos = distance >= rest ? end : Vector3.Lerp(CurPos, end, distance / rest);
            distance -= rest;
            if (distance > 0)
                m_CurPathIdx++;
        }
    }

    /// <summary>Clears the list and returns it.</summary>
    public List<NavGridPos>? ReleasePath()
    {
        var path = m_Path;
        path?.Clear();
        this = default;
        return path;
    }
}
