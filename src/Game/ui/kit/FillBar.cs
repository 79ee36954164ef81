using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A bar that fills from the left. However little is in it, its filling stays round.</summary>
public sealed class FillBar : Component
{
    /// <summary>Lies at the left end of the room.</summary>
    [Authored] internal CanvasTransform? m_Filling;

    [Authored] internal CanvasTransform? m_Room;

    /// <summary>They light up at their goals.</summary>
    [Authored] internal StarMark[] m_Stars = [];

    /// <summary>Where the stars stand, 0 to 1.</summary>
    [Authored] internal float[] m_Goals = [];

    [Authored] private float m_Share;

    /// <summary>0 to 1.</summary>
    public float Share
    {
        get => m_Share;
        set
        {
            m_Share = Math.Clamp(value, 0, 1);
            ShowShare();
        }
    }

    protected override void Created() => ShowShare();

    private void ShowShare()
    {
        if (m_Filling == null || m_Room == null)
            return;
        m_Filling.SceneObject.IsActive = m_Share > 0;
        m_Filling.SetSize(Axis.Horizontal, Math.Max(m_Room.Size.Y, m_Room.Size.X * m_Share));
        for (var i = 0; i < m_Stars.Length; i++)
            m_Stars[i].IsFull = m_Share >= m_Goals[i];
    }
}
