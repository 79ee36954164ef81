namespace Marrowick.Entities;

/// <summary>Finds entities of a group by a unique key in one of their components.</summary>
public sealed class PrimaryIndex<TEntity, TKey> where TEntity : Entity where TKey : notnull
{
    private readonly Dictionary<TKey, TEntity> m_Entities = [];
    private readonly Func<IComponent, TKey> m_GetKey;
    private readonly int m_Component;

    /// <param name="group">Its matcher must depend on exactly one component, which contains the key.</param>
    /// <param name="getKey">Reads the key from the component.</param>
    public PrimaryIndex(Group<TEntity> group, Func<IComponent, TKey> getKey)
    {
        if (group.Matcher.indices is not [int component])
            throw new MatcherException($"{group} cannot have an index.", "Its matcher must watch one component.");
        m_Component = component;
        m_GetKey = getKey;
        foreach (var entity in group.GetEntities()) Add(entity);
        group.Entered += (_, entity, _, _) => Refresh(group, entity);
        group.Left += (_, entity, _, removed) =>
        {
            Remove(entity, removed);
            Refresh(group, entity);
        };
    }

    /// <summary>Returns the entity with this key, or null.</summary>
    public TEntity? GetEntity(TKey key) => m_Entities.GetValueOrDefault(key);

    // Uses the entity's current state, since another listener may have changed it after the event.
    private void Refresh(Group<TEntity> group, TEntity entity)
    {
        if (group.Contains(entity)) Add(entity);
    }

    private void Add(TEntity entity)
    {
        var key = m_GetKey(entity.GetComponent(m_Component));
        if (!m_Entities.TryAdd(key, entity) && m_Entities[key] != entity)
            throw new EntityException($"Entity for key '{key}' already exists!");
    }

    private void Remove(TEntity entity, IComponent removed)
    {
        var key = m_GetKey(removed);
        if (GetEntity(key) == entity) m_Entities.Remove(key);
    }
}
