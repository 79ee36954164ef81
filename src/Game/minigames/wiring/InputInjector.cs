/*
 * Forwards taps, tapped objects, swipes and axis input from detectors to listeners, each kind
 * through its own pair of interfaces. A listener that implements several of them is connected for
 * each kind. Input detected before Started does not arrive through these links.
 */
namespace Marrowick.Game;

/// <summary>Connects the input of the player to the parts of a game.</summary>
public sealed class InputInjector : AMiniGameInjector
{
    protected override void Started()
    {
        Connect<ITapDetector, ITapListener>(
            static (detector, listener) => detector.OnPointerClickAction += listener.Tapped);
        Connect<ITapObjectDetector, ITapObjectListener>(
            static (detector, listener) => detector.OnPointerClickObject += listener.TappedObject);
        Connect<ISwipeDetector, ISwipeListener>(
            static (detector, listener) => detector.OnSwipeAction += listener.OnSwiped);
        Connect<IAxisInputDetector, IAxisInputListener>(
            static (detector, listener) => detector.AxisInputDetectedAction += listener.AxisInputDetected);
    }
}
