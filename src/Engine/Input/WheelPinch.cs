using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Converts wheel steps into a pinch: two fingers that move apart or together around the pointer.</summary>
internal sealed class WheelPinch
{
    private const float FirstReach = 20;
    private const float GrowthPerStep = 1.15f;

    private Vector2 m_Centre;
    private TouchPhase? m_Phase;
    private float m_Reach;
    private float m_StepsLeft;

    public void Turn(float steps, Vector2 centre)
    {
        m_StepsLeft += steps;
        if (m_Phase is null or TouchPhase.Ended)
            m_Centre = centre;
    }

    /// <summary>Adds the two fingers of this frame, if there are steps left.</summary>
    public void AddTo(List<Touch> touches, bool mustEnd)
    {
        if (mustEnd)
            m_StepsLeft = 0;
        m_Phase = m_Phase switch
        {
            null or TouchPhase.Ended => m_StepsLeft == 0 ? null : TouchPhase.Began,
            _ => m_StepsLeft == 0 ? TouchPhase.Ended : TouchPhase.Moved,
        };
        switch (m_Phase)
        {
            case null:
                return;
            case TouchPhase.Began:
                m_Reach = FirstReach;
                break;
            case TouchPhase.Moved:
                Spread();
                break;
        }
        touches.Add(new Touch(-1, m_Centre - new Vector2(m_Reach, 0), m_Phase.Value));
        touches.Add(new Touch(-2, m_Centre + new Vector2(m_Reach, 0), m_Phase.Value));
    }

    /// <summary>Uses up half of the remaining steps in each frame, so that the zoom eases out.</summary>
    private void Spread()
    {
        var steps = Math.Abs(m_StepsLeft) < 0.1f ? m_StepsLeft : m_StepsLeft / 2;
        m_StepsLeft -= steps;
        m_Reach = Math.Clamp(m_Reach * MathF.Pow(GrowthPerStep, steps), 1, 10_000);
    }
}
