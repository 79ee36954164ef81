using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bar that fills from the left and keeps round ends, even when almost empty.</summary>
public sealed class FillBar : Component
{
    /// <summary>Anchored at the left end.</summary>
    [Authored] internal CanvasTransform? m_Filling;

    [Authored] internal CanvasTransform? m_Room;

    [Authored] private float m_Share;

    /// <summary>Filled fraction, 0 to 1.</summary>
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
    }
}
