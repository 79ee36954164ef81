namespace Marrowick.Entities;

/// <summary>
/// Contains entities with their groups and indices. Exists for the whole process: it is never reset, and creation
/// indices are not reused. Not thread-safe.
/// </summary>
public abstract class Context<TEntity> : Context where TEntity : Entity, new()
{
    private readonly EntityList<TEntity> m_Entities = new();
    private readonly Dictionary<IMatcher<TEntity>, Group<TEntity>> m_Groups = [];
    private readonly Dictionary<string, object> m_Indices = [];
    private int m_NextCreationIndex;

    /// <param name="info">Names and classes of the components.</param>
    /// <param name="firstCreationIndex">Creation index of the first entity.</param>
    /// <param name="holders">Creates the record of an entity's owners when it is first retained.</param>
    protected Context(ContextInfo info, int firstCreationIndex = 0, Func<Entity, IEntityHolders>? holders = null)
        : base(info, holders) => m_NextCreationIndex = firstCreationIndex;

    /// <summary>Raised before <see cref="CreateEntity"/> returns.</summary>
    public event Action<Context<TEntity>, TEntity>? EntityCreated;

    public int Count => m_Entities.Count;

    public TEntity CreateEntity()
    {
        var entity = new TEntity();
        entity.Enable(this, m_NextCreationIndex++);
        m_Entities.Add(entity);
        EntityCreated?.Invoke(this, entity);
        return entity;
    }

    /// <summary>Returns the current entities in order of creation. Later changes do not affect the array.</summary>
    public TEntity[] GetEntities() => m_Entities.GetSnapshot();

    /// <summary>
    /// Destroys all entities that exist at the moment of the call, in order of creation. Continues when listeners
    /// throw, and rethrows their exceptions at the end.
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

    /// <summary>Returns the group for a matcher. Equal matchers share a group.</summary>
    public Group<TEntity> GetGroup(IMatcher<TEntity> matcher)
    {
        if (m_Groups.TryGetValue(matcher, out var group)) return group;
        // Evaluates the matcher for all entities first, because it may throw and the group must not be half created
        // then.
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
