using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrolls to objects in the content of a scroll view.</summary>
public static class ScrollRectUtils
{
    internal const float TweenSeconds = 0.5f;

    /// <summary>Centres an object in the view as far as the content allows.</summary>
    /// <param name="scroll">If null, set to the nearest scroll view among the child's ancestors.</param>
    /// <returns>Whether the content moves.</returns>
    public static bool TryTweenParentToAnchor(ref ScrollView? scroll, Transform? scrollAnchor, SceneObject childObject)
    {
        if (scrollAnchor == null)
            return false;
        if (scroll == null)
            scroll = childObject.FindAbove<ScrollView>();
        return scroll != null && TweenToAnchor(scroll, scrollAnchor, 0.5f, clamp: true);
    }

    /// <param name="offsetInViewport">Target position in the view, from 0 (upper left) to 1 (lower right).</param>
    /// <param name="clamp">Do not scroll beyond the edges of the content.</param>
    /// <returns>Whether the content moves.</returns>
    public static bool TweenToAnchor(ScrollView scroll, Transform target, float offsetInViewport, bool clamp)
    {
        const float hair = 0.01f;
        var end = GetCenteredAnchor(scroll, target, offsetInViewport, clamp);
        if (scroll.Content == null || Vector2.Distance(end, scroll.Content.AnchoredPosition) < hair)
            return false;
        Tween.Value(() => scroll.Content.AnchoredPosition, scroll.MoveContentTo, end, TweenSeconds).BoundTo(scroll);
        return true;
    }

    /// <summary>Returns the content position that puts the destination at the given place in the view.</summary>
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

    /// <summary>Returns whether the view cuts off neither the upper nor the lower edge.</summary>
    public static bool IsWhollyVisible(ScrollView scroll, Transform part)
    {
        var view = GetViewRect(scroll);
        var place = TransformUtils.GetLocalAARect((CanvasTransform)part, view);
        return place.Min.Y >= view.Rect.Min.Y && place.Max.Y <= view.Rect.Max.Y;
    }

    /// <summary>Returns the rectangle through which the content is visible.</summary>
    public static CanvasTransform GetViewRect(ScrollView scroll) =>
        scroll.Viewport != null ? scroll.Viewport : scroll.Transform;

    /// <summary>
    /// Returns the nearest valid content position. Content smaller than the view is aligned to the start.
    /// </summary>
    public static Vector2 ClampContentAnchor(ScrollView scroll, Vector2 destination)
    {
        var view = GetViewRect(scroll);
        var content = TransformUtils.GetLocalAARect(scroll.Content!, view);
        var hidden = Vector2.Max(Vector2.Zero, content.Size - view.Size);
        // Valid range for the upper left corner of the content.
        var range = new Rect(view.Rect.X - hidden.X, view.Rect.Max.Y, hidden.X, hidden.Y);
        var way = destination - scroll.Content!.AnchoredPosition;
        var corner = new Vector2(content.X, content.Max.Y) + way;
        return destination + Clamp(range, corner) - corner;
    }

    /// <summary>Returns the nearest point inside the rectangle.</summary>
    public static Vector2 Clamp(Rect rect, Vector2 point) => Vector2.Clamp(point, rect.Min, rect.Max);
}
