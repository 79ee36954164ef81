/*
 * Outcome of ClipStack.Test, where Cut also covers shapes that only fade.
 */
namespace Marrowick.Engine;

internal enum ClipResult
{
    Inside,
    Outside,
    Cut,
}
