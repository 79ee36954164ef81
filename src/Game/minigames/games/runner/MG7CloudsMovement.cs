using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Clouds that drift in one direction. Those that leave the screen reappear on the other side.</summary>
public sealed class MG7CloudsMovement : Component
{
    [Authored] internal SpriteRenderer[] m_Clouds = [];

    /// <summary>Speed of the first cloud. Each further cloud is faster by the same amount.</summary>
    [Authored] internal float m_Speed = 1;
    [Authored] internal float m_MinX = -10;
    [Authored] internal float m_MaxX = 10;
    [Authored] internal float m_MinY = -5;
    [Authored] internal float m_MaxY = 5;

    private int m_Direction;

    protected override void Started()
    {
        m_Direction = Runtime.Random.Range(0, 2) * 2 - 1;
        foreach (var cloud in m_Clouds)
            cloud.Transform.Position = cloud.Transform.Position with
            {
                X = Runtime.Random.Range(m_MinX, m_MaxX), Y = Runtime.Random.Range(m_MinY, m_MaxY),
            };
    }

    protected override void Frame()
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        for (var i = 0; i < m_Clouds.Length; i++)
        {
            var place = m_Clouds[i].Transform.Position;
            place.X += m_Direction * m_Speed * (i + 1) * Runtime.Clock.FrameTime;
            if (place.X < m_MinX || place.X > m_MaxX)
                place.X = m_Direction > 0 ? m_MinX : m_MaxX;
            m_Clouds[i].Transform.Position = place;
        }
    }
}
