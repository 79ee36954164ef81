/*
 * A derived record that shows whether lists keep the actual class.
 */
namespace Marrowick.Engine.Tests;

internal sealed class LongStep : Step
{
    public float Length;
}
