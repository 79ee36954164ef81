using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows an arrow while a list goes on below the visible part. A click scrolls there. Belongs on the scroll view, whose
/// content hangs at its top.
/// </summary>
public sealed class MoreBelow : Component
{
    /// <summary>Less than the empty space between two rows.</summary>
    private const float Gap = 4;

    [Authored] internal ScrollView m_View = null!;
    [Authored] internal SceneObject m_Arrow = null!;

    private CanvasTransform Content => m_View.Content!;

    private float PageHeight => m_View.Transform.Rect.Height;

    public void OnScrolled(Vector2 position) =>
        m_Arrow.IsActive = Content.Size.Y - Content.AnchoredPosition.Y - PageHeight > Gap;

    public void OnArrowPressed()
    {
        // Part of the last row stays in view, which shows that there is more above.
        const float seconds = 0.3f, shareOfPage = 0.7f;
        var end = ScrollRectUtils.ClampContentAnchor(
            m_View, Content.AnchoredPosition + new Vector2(0, PageHeight * shareOfPage));
        Tween.Value(() => Content.AnchoredPosition, m_View.MoveContentTo, end, seconds).BoundTo(m_View);
    }
}
