using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bubble over all screens for the text of a <see cref="HoverHint"/>. It ignores the mouse.</summary>
public sealed class HoverHintBubble : Component
{
    /// <summary>In canvas units, like all lengths here.</summary>
    private const float Gap = 4, SideMargin = 13, TopMargin = 8, ScreenMargin = 5, LongestLine = 520, Edge = 16;

    private const float FadeTime = 0.12f;

    [Authored] internal CanvasGroup m_All;
    [Authored] internal CanvasTransform m_Bubble, m_Tip;
    [Authored] internal Label m_Label;

    /// <summary>Length of the tip.</summary>
    [Authored] internal float m_Reach;

    private Tween? m_Fade;

    private CanvasTransform Screen => (CanvasTransform)Transform;

    /// <summary>
    /// Appears above or below the target, where there is more room. Beside it if it touches the edge, as in a column.
    /// </summary>
    /// <param name="target">In pixels of the screen.</param>
    public void Open(string text, Rect target)
    {
        SceneObject.IsActive = true;
        m_Label.Text = text;
        var words = m_Label.Block.Measure(text, LongestLine);
        var half = new Vector2(MathF.Ceiling(words.X) / 2 + SideMargin, words.Y / 2 + TopMargin);
        m_Bubble.Size = half * 2;

        var (area, screen) = (ToCanvas(target), Screen.Rect);
        var (centre, low, high) = (area.Min + area.Size / 2, area.Min - screen.Min, screen.Max - area.Max);
        var away = Math.Min(low.X, high.X) < Math.Min(Edge, Math.Min(low.Y, high.Y))
            ? new Vector2(low.X < high.X ? 1 : -1, 0)
            : new Vector2(0, low.Y < high.Y ? 1 : -1);
        var tip = centre + away * (area.Size / 2 + new Vector2(Gap + m_Reach));
        var room = half + new Vector2(ScreenMargin);
        m_Bubble.AnchoredPosition = Vector2.Clamp(tip + away * half, screen.Min + room, screen.Max - room);
        m_Tip.AnchoredPosition = tip;
        m_Tip.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(MathF.Atan2(away.X, away.Y)));

        m_Fade?.Kill();
        m_All.Alpha = 0;
        m_Fade = Tween.Value(() => m_All.Alpha, alpha => m_All.Alpha = alpha, 1, FadeTime);
    }

    public void Close()
    {
        m_Fade?.Kill();
        SceneObject.IsActive = false;
    }

    protected override void Destroyed() => m_Fade?.Kill();

    private Rect ToCanvas(Rect target)
    {
        var (low, high) = (Screen.FromScreen(target.Min), Screen.FromScreen(target.Max));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
