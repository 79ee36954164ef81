using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Receives gestures from an <see cref="ICircularSwipeDetector"/>.</summary>
public interface ICircularSwipeListener
{
    /// <param name="speed">Quarter turns per second.</param>
    void OnSwiped(Swipe swipe, float speed);

    /// <param name="amount">Counter-clockwise degrees.</param>
    void OnDragged(float amount);

    void OnBeginDrag();

    void OnPointerClick(PointerEvent eventData);
}
