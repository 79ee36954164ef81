/*
 * Data of a value slot, which WriterSystem replaces as a whole object at each write.
 */
namespace Marrowick.Entities.Bench;

public sealed class ValueComponent : IComponent
{
    public int value;
    public int other;
}
