using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows a <see cref="ISwipeDetector"/>.</summary>
public interface ISwipeListener
{
    /// <param name="speed">Quarter turns a second.</param>
    void OnSwiped(Swipe swipe, float speed);

    /// <param name="amount">Degrees against the clock.</param>
    void OnDragged(float amount);

    void OnBeginDrag();

    void OnPointerClick(PointerEvent eventData);
}
