using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads scroll views to things in their content.</summary>
public static class ScrollRectUtils
{
    private const float TweenSeconds = 0.5f;

    /// <summary>Brings something into the middle, as far as the content reaches.</summary>
    /// <param name="scroll">None: the nearest one above the child, which the caller gets.</param>
    /// <returns>Whether the content moves.</returns>
    public static bool TryTweenParentToAnchor(ref ScrollView? scroll, Transform? scrollAnchor, SceneObject childObject)
    {
        if (scrollAnchor == null)
            return false;
        if (scroll == null)
            scroll = childObject.FindAbove<ScrollView>();
        return scroll != null && TweenToAnchor(scroll, scrollAnchor, 0.5f, clamp: true);
    }

    /// <param name="offsetInViewport">Where the target is to lie: 0 is the upper left, 1 the lower right.</param>
    /// <param name="clamp">Not beyond the borders of the content.</param>
    /// <returns>Whether the content moves.</returns>
    public static bool TweenToAnchor(
        ScrollView scroll, Transform target, float offsetInViewport, bool clamp, float seconds = TweenSeconds)
    {
        const float hair = 0.01f;
        var end = GetCenteredAnchor(scroll, target, offsetInViewport, clamp);
        if (scroll.Content == null || Vector2.Distance(end, scroll.Content.AnchoredPosition) < hair)
            return false;
        Tween.Value(() => scroll.Content.AnchoredPosition, scroll.MoveContentTo, end, seconds).BoundTo(scroll);
        return true;
    }

    /// <summary>Where the content must stand for the destination to lie there.</summary>
    public static Vector2 GetCenteredAnchor(
        ScrollView scroll, Transform destinationTransform, float offsetInViewport, bool clamp)
    {
        if (scroll.Content == null)
            return default;
        var current = scroll.Content.AnchoredPosition;
        scroll.Transform.LayOutNow();
        var view = GetViewRect(scroll);
        var wanted = new Vector2(
            view.Rect.X + view.Size.X * offsetInViewport, view.Rect.Max.Y - view.Size.Y * offsetInViewport);
        var anchor = current + wanted - view.FromWorld(destinationTransform.Position).AsVector2();
        if (clamp)
            anchor = ClampContentAnchor(scroll, anchor);
        return new Vector2(
            scroll.MovesHorizontally ? anchor.X : current.X, scroll.MovesVertically ? anchor.Y : current.Y);
    }

    /// <summary>Through which one sees the content.</summary>
    public static CanvasTransform GetViewRect(ScrollView scroll) =>
        scroll.Viewport != null ? scroll.Viewport : scroll.Transform;

    /// <summary>The nearest place for the content at which it fills the view, or stands at its start.</summary>
    public static Vector2 ClampContentAnchor(ScrollView scroll, Vector2 destination)
    {
        var view = GetViewRect(scroll);
        var content = TransformUtils.GetLocalAARect(scroll.Content!, view);
        var hidden = Vector2.Max(Vector2.Zero, content.Size - view.Size);
        // Where the upper left corner of the content may lie.
        var range = new Rect(view.Rect.X - hidden.X, view.Rect.Max.Y, hidden.X, hidden.Y);
        var way = destination - scroll.Content!.AnchoredPosition;
        var corner = new Vector2(content.X, content.Max.Y) + way;
        return destination + Clamp(range, corner) - corner;
    }

    /// <summary>The nearest point of the rectangle.</summary>
    public static Vector2 Clamp(Rect rect, Vector2 point) => Vector2.Clamp(point, rect.Min, rect.Max);
}
