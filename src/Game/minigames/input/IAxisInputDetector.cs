/*
 * Source of axis input, which it reports by calling the assigned action.
 */
namespace Marrowick.Game;

public interface IAxisInputDetector
{
    Action<AxisData>? AxisInputDetectedAction { get; set; }
}
