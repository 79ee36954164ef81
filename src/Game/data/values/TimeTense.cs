/*
 * Places a moment relative to a period, with Present as default.
 */
namespace Marrowick.Game;

public enum TimeTense
{
    Present,
    Future,
    Past,
}
