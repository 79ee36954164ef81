/*
 * Source of swipes, which it reports through the assigned action.
 */
namespace Marrowick.Game;

public interface ISwipeDetector
{
    Action<SwipeData>? OnSwipeAction { get; set; }
}
