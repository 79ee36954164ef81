/*
 * A struct with a reference and an array, which copies must not share.
 */
namespace Marrowick.Engine.Tests;

internal struct Place
{
    public string Name;
    public Component? Target;
    public int[] Marks;
}
