/*
 * Reads a component as a Number; another component type makes the cast throw.
 */
namespace Marrowick.Entities.Tests;

public sealed class Thing : Entity
{
    public int NumberAt(int index) => ((Number)GetComponent(index)).value;
}
