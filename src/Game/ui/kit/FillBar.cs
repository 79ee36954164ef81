using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bar that fills from the left and keeps round ends, even when almost empty.</summary>
public sealed class FillBar : Component
{
    /// <summary>Anchored at the left end.</summary>
    [Authored] internal CanvasTransform m_Filling;

    [Authored] internal CanvasTransform m_Room;

    /// <summary>
    /// Width of the visible trough between the filling and a mark that it has not reached, relative to the bar's height.
    /// </summary>
    private const float Gap = 0.4f;

    [Authored] private float m_Share;

    private float[] m_Marks = [];
    private float m_MarkRadius, m_MarkOffset;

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

    /// <summary>
    /// Lets the filling end visibly before things on the bar, such as gifts, until their share is reached.
    /// </summary>
    /// <param name="shares">Shares that the things stand for.</param>
    /// <param name="radius">Half of the width of each thing.</param>
    /// <param name="offset">Distance from each share to the centre of its thing.</param>
    public void SetMarks(IEnumerable<float> shares, float radius, float offset = 0)
    {
        (m_Marks, m_MarkRadius, m_MarkOffset) = ([.. shares.Order()], radius, offset);
        ShowShare();
    }

    protected override void Created() => ShowShare();

    private void ShowShare()
    {
        m_Filling.SceneObject.IsActive = m_Share > 0;
        m_Filling.SetSize(Axis.Horizontal, Math.Max(m_Room.Size.Y, GetWidth(m_Room.Size)));
    }

    /// <summary>Width of the filling, which grows only in the gaps between the marks.</summary>
    private float GetWidth(Vector2 room)
    {
        var (reached, left) = (0f, 0f);
        foreach (var mark in m_Marks)
        {
            if (m_Share < mark)
                return Grow(mark, mark * room.X + m_MarkOffset - m_MarkRadius - Gap * room.Y);
            (reached, left) = (mark, Math.Min(mark * room.X + m_MarkOffset + m_MarkRadius, room.X));
        }
        return reached < 1 ? Grow(1, room.X) : room.X;

        float Grow(float next, float right) =>
            left + Math.Max(right - left, 0) * (m_Share - reached) / (next - reached);
    }
}
