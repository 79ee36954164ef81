using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows a <see cref="ICircularSwipeDetector"/>.</summary>
public interface ICircularSwipeListener
{
    /// <param name="speed">Quarter turns a second.</param>
    void OnSwiped(Swipe swipe, float speed);

    /// <param name="amount">Degrees against the clock.</param>
    void OnDragged(float amount);

    void OnBeginDrag();

    void OnPointerClick(PointerEvent eventData);
}
