/*
 * Stores a read-only string id and exposes it through an overridable property.
 */
namespace Marrowick.Game;

public abstract class ObjectWithStringId(string id) : IObjectWithId<string>
{
    public readonly string id = id;

    public virtual string Id => id;
}
