/*
 * Stores a read-only integer id and exposes it through an overridable property.
 */
namespace Marrowick.Game;

public abstract class ObjectWithIntId(int id) : IObjectWithId<int>
{
    public readonly int id = id;

    public virtual int Id => id;
}
