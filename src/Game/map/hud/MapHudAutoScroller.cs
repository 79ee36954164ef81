/*
 * Moves a scroll view along its container's layout axis, by pages, to an item's centre or to an
 * item's edge. Distances are measured in the scroll view's own space, turned by PositionAfter into
 * a position from 0 to 1, and passed to AutoScrollToNormalizedPosition, which starts the tween
 * kept in m_AutoScroll. The end of a drag and AutoScrollDistance only request a snap through
 * m_NeedToSnapScrollView. Frame carries it out once no tween or drag is going on and the velocity
 * is below the threshold.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Scrolls a row of buttons page by page and aligns it to a button's edge. Belongs on the scroll view.
/// </summary>
public sealed class MapHudAutoScroller : Component
{
    private const float SamePosition = 0.0001f;

    [Authored] internal ScrollView m_ScrollRect;
    [Authored] internal HudItemContainer m_ItemContainer;

    /// <summary>Scrolls right or up.</summary>
    [Authored] internal SceneObject m_NextPageButton;

    [Authored] internal SceneObject m_PrevPageButton;

    /// <summary>Remaining distance below which the page button is hidden.</summary>
    [Authored] internal float m_PageScrollMinDist = 65;

    /// <summary>Seconds, like the next field.</summary>
    [Authored] internal float m_SnapTime = 0.5f;

    [Authored] internal float m_PageScrollTime = 0.5f;

    /// <summary>Units per second. Snapping starts once the scrolling is slower.</summary>
    [Authored] internal float m_SnapVelocityThreshold = 100;

    private Tween? m_AutoScroll;
    private bool m_IsUserDraggingScrollView;
    private bool m_NeedToSnapScrollView;

    /// <summary>
    /// Relies on m_AutoScroll being reset to null both when a tween ends and when it is killed.
    /// </summary>
    public bool IsAutoScrolling => m_AutoScroll is not null;

    private int Axis => (int)m_ItemContainer.LayoutAxis;

    private MinMax View => BoundsOf(m_ScrollRect.Viewport);

    /// <returns>From 0 to 1.</returns>
    public float GetNormalizedScrollPosition() => m_ScrollRect.Position[Axis];

    /// <summary>Returns the total scrolling distance.</summary>
    public float GetScrollViewRange() => Math.Max(BoundsOf(m_ScrollRect.Content).Range - View.Range, 0);

    /// <summary>
    /// The clamp keeps the result between 0 and the range even if the position overshoots. With a
    /// range of 800 and a position of 0.25, 600 remain in this direction and 200 in the other.
    /// </summary>
    public float GetRemainingPositiveScrollDist() =>
        GetScrollViewRange() * (1 - Math.Clamp(GetNormalizedScrollPosition(), 0, 1));

    public float GetRemainingNegativeScrollDist() =>
        GetScrollViewRange() * Math.Clamp(GetNormalizedScrollPosition(), 0, 1);

    /// <returns>Share of the total scrolling distance.</returns>
    public float NormalizeScrollDistance(float distance) =>
        GetScrollViewRange() is > 0 and var range ? distance / range : 0;

    public float GetScrollVelocity() => m_ScrollRect.Velocity[Axis];

    /// <summary>
    /// The sign gives the direction: an item from 400 to 500 in a view from 0 to 300 returns 450 -
    /// 150 = 300.
    /// </summary>
    public float GetScrollDistanceToCenterItem(CanvasTransform itemRect) => BoundsOf(itemRect).Median - View.Median;

    public void ScrollToNextPage() => AutoScrollDistance(View.Range, m_PageScrollTime);

    public void ScrollToPrevPage() => AutoScrollDistance(-View.Range, m_PageScrollTime);

    public void AutoScrollToCenterItem(CanvasTransform itemRect, float scrollTime) =>
        AutoScrollDistance(GetScrollDistanceToCenterItem(itemRect), scrollTime);

    public void AutoScrollDistance(float distance, float scrollTime)
    {
        AutoScrollToNormalizedPosition(PositionAfter(distance), scrollTime);
        // Set even if the target equals the current position. While the tween runs,
        // IsAutoScrolling holds the snap back, so a page that stops in the middle of a button is
        // aligned afterwards.
        m_NeedToSnapScrollView = true;
    }

    public void AutoScrollToNormalizedPosition(float position, float time)
    {
        // Comes before the distance check, so that asking for the current position still stops a
        // running scroll.
        KillCurrentAutoScroll();
        if (Math.Abs(position - GetNormalizedScrollPosition()) < SamePosition)
            return;
        m_AutoScroll = m_ScrollRect.TweenPosition(m_ScrollRect.Position.WithElement(Axis, position), time)
            .OnEnd(() => m_AutoScroll = null);
    }

    public void KillCurrentAutoScroll()
    {
        m_AutoScroll?.Kill();
        m_AutoScroll = null;
    }

    /// <summary>Aligns a button to the start or the end of the view, whichever is nearer.</summary>
    public void SnapScrollView(float scrollTime)
    {
        var position = GetNormalizedScrollPosition();
        // Both targets are clamped before they are compared, so an edge that cannot be reached
        // counts as no move. At position 1, a start edge 40 ahead stays at 1 and wins against an
        // end edge 30 behind. A tie goes to the end edge.
        var toMin = PositionAfter(GetSnapToEdgeScrollAmount(maxEdge: false));
        var toMax = PositionAfter(GetSnapToEdgeScrollAmount(maxEdge: true));
        AutoScrollToNormalizedPosition(
            Math.Abs(toMin - position) < Math.Abs(toMax - position) ? toMin : toMax, scrollTime);
    }

    /// <summary>Returns the distance from the view's edge to the nearest edge of a visible button.</summary>
    public float GetSnapToEdgeScrollAmount(bool maxEdge)
    {
        var view = View;
        var edge = maxEdge ? view.Max : view.Min;
        // Only buttons that overlap the view count, each with its nearer edge. In a view from 0 to
        // 300, buttons from -40 to 60 and from 60 to 160 offer -40 and 60 for the start, so -40 is
        // returned. With no button in view the result is 0.
        return m_ItemContainer.Items
            .Where(static item => item.View != null)
            .Select(item => BoundsOf(item.View.RootRect))
            .Where(item => item.Min < view.Max && item.Max > view.Min)
            .Select(item => Math.Abs(item.Min - edge) < Math.Abs(item.Max - edge) ? item.Min - edge : item.Max - edge)
            .DefaultIfEmpty()
            .MinBy(Math.Abs);
    }

    protected override void Frame()
    {
        GameObjectUtils.LazySetActive(m_NextPageButton, m_PageScrollMinDist < GetRemainingPositiveScrollDist());
        GameObjectUtils.LazySetActive(m_PrevPageButton, m_PageScrollMinDist < GetRemainingNegativeScrollDist());
        SnapScrollViewIfAllowed();
    }

    protected override void DragStarted(PointerEvent pointer)
    {
        m_IsUserDraggingScrollView = true;
        // Stops the tween so that it does not pull against the player's finger.
        KillCurrentAutoScroll();
    }

    protected override void DragEnded(PointerEvent pointer) =>
        (m_IsUserDraggingScrollView, m_NeedToSnapScrollView) = (false, true);

    protected override void Destroyed() => KillCurrentAutoScroll();

    private void SnapScrollViewIfAllowed()
    {
        // The request stays set while any of these holds, so it is tried again in the next frame.
        if (!m_NeedToSnapScrollView || IsAutoScrolling || m_IsUserDraggingScrollView
            || Math.Abs(GetScrollVelocity()) >= m_SnapVelocityThreshold)
            return;
        // The snap goes through AutoScrollToNormalizedPosition, which leaves this flag alone.
        // AutoScrollDistance would set it again and make each snap request another.
        m_NeedToSnapScrollView = false;
        SnapScrollView(m_SnapTime);
    }

    private float PositionAfter(float distance) =>
        Math.Clamp(GetNormalizedScrollPosition() + NormalizeScrollDistance(distance), 0, 1);

    /// <summary>Returns the bounds in the space of the scroll view, which does not move with the content.</summary>
    private MinMax BoundsOf(CanvasTransform? place)
    {
        if (place == null)
            return default;
        var bounds = TransformUtils.GetLocalAARect(place, m_ScrollRect.SceneObject.Transform);
        return new MinMax(bounds.Min[Axis], bounds.Max[Axis]);
    }

    private readonly record struct MinMax(float Min, float Max)
    {
        public float Range => Max - Min;

        public float Median => (Max + Min) / 2;
    }
}
