using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The way that is shown for something that the rules have moved at once. The default is over.</summary>
/// <param name="height">By how much it rises over the straight way.</param>
internal struct Arc(Vector3 start, float height, float seconds)
{
    private float m_Left = 1;

    public readonly bool IsOver => m_Left <= 0;

    public readonly float Share => 1 - m_Left;

    /// <summary>0 at both ends, 1 at the top.</summary>
    public readonly float Rise => 4 * Share * m_Left;

    /// <summary>That of a dish between hand and station or table.</summary>
    public static Arc Toss(Vector3 start) => new(start, 0.3f, 0.2f);

    /// <summary>Goes on by a frame.</summary>
    /// <param name="end">May move meanwhile.</param>
    public Vector3 Advance(Vector3 end)
    {
        if (IsOver)
            return end;
        m_Left = Math.Max(0, m_Left - Runtime.Clock.FrameTime / seconds);
        return Vector3.Lerp(start, end, Ease.OutSine.At(Share)) + new Vector3(0, height * Rise, 0);
    }
}
