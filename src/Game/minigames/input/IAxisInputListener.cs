/*
 * Receives axis input, including the value 0 that marks a release.
 */
namespace Marrowick.Game;

public interface IAxisInputListener
{
    void AxisInputDetected(AxisData data);
}
