namespace Marrowick.Entities;

/// <summary>Records the owners of an entity, each of which can retain it once.</summary>
public sealed class EntityHolders(Entity entity) : IEntityHolders
{
    private readonly HashSet<object> m_Owners = new(ReferenceEqualityComparer.Instance);

    public int Count => m_Owners.Count;

    public void Retain(object owner)
    {
        if (!m_Owners.Add(owner)) throw new EntityRetainedException(entity, owner);
    }

    public void Release(object owner)
    {
        if (!m_Owners.Remove(owner)) throw new EntityNotRetainedException(entity, owner);
    }
}
