/*
 * Holds one integer that can be changed after construction.
 */
namespace Marrowick.Entities.Tests;

public sealed class Number(int value) : IComponent
{
    public int value = value;
}
