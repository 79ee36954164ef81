using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows an arrow while a list goes on below the visible part. A click on it or on the faded lower edge scrolls there.
/// Belongs on the scroll view, whose content hangs at its top.
/// </summary>
public sealed class MoreBelow : Component
{
    /// <summary>Less than the empty space between two rows.</summary>
    private const float Gap = 4;

    [Authored] internal ScrollView m_View = null!;
    [Authored] internal SceneObject m_Arrow = null!;

    /// <summary>Shown while the list goes on above, where no row is cut off that would tell.</summary>
    [Authored] internal SceneObject? m_ArrowUp;

    /// <summary>Makes a click stop within a row of that height, which shows that there is more above. 0 scrolls by a page.</summary>
    [Authored] internal float m_RowHeight;

    private CanvasTransform Content => m_View.Content!;

    private float PageHeight => m_View.Transform.Rect.Height;

    public void OnScrolled(Vector2 position)
    {
        m_Arrow.IsActive = Content.Size.Y - Content.AnchoredPosition.Y - PageHeight > Gap;
        SceneNodeView.SetActive(m_ArrowUp, Content.AnchoredPosition.Y > Gap);
    }

    public void OnArrowPressed()
    {
        const float visibleShare = 0.4f;
        var next = Content.AnchoredPosition + new Vector2(0, PageHeight);
        if (m_RowHeight > 0)
            next.Y = (MathF.Floor(next.Y / m_RowHeight) - visibleShare) * m_RowHeight;
        ScrollTo(next);
    }

    public void OnArrowUpPressed() => ScrollTo(Content.AnchoredPosition - new Vector2(0, PageHeight));

    protected override void PointerClicked(PointerEvent pointer)
    {
        if (m_Arrow.IsActive && pointer.PressHit is { } hit
            && m_View.Transform.FromWorld(hit.WorldPoint).Y < m_View.Transform.Rect.Y + m_View.Fade)
            OnArrowPressed();
    }

    private void ScrollTo(Vector2 place)
    {
        const float seconds = 0.3f;
        var end = ScrollRectUtils.ClampContentAnchor(m_View, place);
        Tween.Value(() => Content.AnchoredPosition, m_View.MoveContentTo, end, seconds).BoundTo(m_View);
    }
}
