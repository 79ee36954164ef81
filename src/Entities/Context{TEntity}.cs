namespace Marrowick.Entities;

/// <summary>
/// A world of entities with its groups and indices. It lives as long as the process: nothing resets it, and
/// creation indices are never used again. One thread only.
/// </summary>
public abstract class Context<TEntity> : Context where TEntity : Entity, new()
{
    private readonly EntityList<TEntity> m_Entities = new();
    private readonly Dictionary<IMatcher<TEntity>, Group<TEntity>> m_Groups = [];
    private readonly Dictionary<string, object> m_Indices = [];

    /// <param name="info">Names and classes of the components; there are as many slots as names.</param>
    /// <param name="firstCreationIndex">The creation index of the first entity.</param>
    /// <param name="holders">Makes the record of an entity's holders when it is first held.</param>
    protected Context(ContextInfo info, int firstCreationIndex = 0, Func<Entity, IEntityHolders>? holders = null)
        : base(info, holders) => NextCreationIndex = firstCreationIndex;

    /// <summary>Raised before <see cref="CreateEntity"/> returns.</summary>
    public event Action<Context<TEntity>, TEntity>? EntityCreated;

    public int Count => m_Entities.Count;

    internal int NextCreationIndex { get; private set; }

    public TEntity CreateEntity()
    {
        var entity = new TEntity();
        entity.Enable(this, NextCreationIndex++);
        m_Entities.Add(entity);
        EntityCreated?.Invoke(this, entity);
        return entity;
    }

    /// <summary>The entities now, in order of creation, in an array that stays as it is.</summary>
    public TEntity[] GetEntities() => m_Entities.GetSnapshot();

    /// <summary>
    /// Destroys the entities that there are now, in order of creation. Listeners that throw don't prevent it; the
    /// caller gets their errors at the end.
    /// </summary>
    public void DestroyAllEntities()
    {
        var failures = new Failures();
        foreach (var entity in GetEntities())
        {
            try
            {
                entity.Destroy();
            }
            catch (Exception error)
            {
                failures.Add(error);
            }
        }

        failures.Throw();
    }

    /// <summary>The group of the matcher; equal matchers share one.</summary>
    public Group<TEntity> GetGroup(IMatcher<TEntity> matcher)
    {
        if (m_Groups.TryGetValue(matcher, out var group)) return group;
        // A matcher may throw, so all are asked before any is marked with a number that the next group would get.
        var members = Array.FindAll(GetEntities(), matcher.Matches);
        group = new Group<TEntity>(this, matcher, GroupCount);
        foreach (var entity in members) group.Enter(entity);
        m_Groups.Add(matcher, group);
        Watch(group);
        return group;
    }

    public void AddIndex<TKey>(string name, PrimaryIndex<TEntity, TKey> index) where TKey : notnull
    {
        if (!m_Indices.TryAdd(name, index)) throw new EntityException($"{this} has an index {name} already.");
    }

    public PrimaryIndex<TEntity, TKey> GetIndex<TKey>(string name) where TKey : notnull =>
        m_Indices.GetValueOrDefault(name) as PrimaryIndex<TEntity, TKey>
        ?? throw new EntityException($"{this} has no index {name} with keys of type {typeof(TKey).Name}.");

    internal override void Forget(Entity entity)
    {
        base.Forget(entity);
        m_Entities.Remove((TEntity)entity);
    }
}
