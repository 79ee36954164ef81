/*
 * Receives swipes, as BlinkText does to stop its blinking.
 */
namespace Marrowick.Game;

public interface ISwipeListener
{
    void OnSwiped(SwipeData swipe);
}
