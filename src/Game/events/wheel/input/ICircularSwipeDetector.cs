/*
 * Handlers sit in settable delegate properties, so subscribers join with += while a plain
 * assignment replaces the whole list.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports gestures to an <see cref="ICircularSwipeListener"/>.</summary>
public interface ICircularSwipeDetector
{
    Action<Swipe, float>? OnSwipeAction { get; set; }

    Action<float>? OnDragAction { get; set; }

    Action? OnBeginDragAction { get; set; }

    Action<PointerEvent>? OnPointerClickAction { get; set; }
}
