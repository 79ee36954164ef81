/*
 * Days as single bits, so Monday and Friday combine to 17.
 */
namespace Marrowick.Engine.Tests;

[Flags]
internal enum DayChoice
{
    None = 0,
    Monday = 1,
    Friday = 16,
}
