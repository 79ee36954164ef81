using System.Runtime.CompilerServices;

namespace Marrowick.Entities;

/// <summary>
/// All entities that a matcher selects, always up to date, in the order in which they entered. Replacing a component
/// keeps the position; an entity that leaves and returns moves to the end.
/// </summary>
public sealed class Group<TEntity> : Group where TEntity : Entity
{
    private readonly EntityList<TEntity> m_Entities = new();
    private readonly Context m_Context;
    private Action<Group<TEntity>, TEntity, int, IComponent>? m_Entered;
    private Action<Group<TEntity>, TEntity, int, IComponent>? m_Left;

    internal Group(Context context, IMatcher<TEntity> matcher, int number)
        : base(number, matcher.indices, looksAtValues: matcher is not Matcher<TEntity>)
    {
        m_Context = context;
        Matcher = matcher;
    }

    /// <summary>
    /// Raised with group, entity, component index and component, after all groups were updated. Replacing a component
    /// of a member raises <see cref="Left"/> with the old one, then this event with the new one.
    /// </summary>
    public event Action<Group<TEntity>, TEntity, int, IComponent>? Entered
    {
        add => Listen(ref m_Entered, m_Entered + value);
        remove => Listen(ref m_Entered, m_Entered - value);
    }

    /// <inheritdoc cref="Entered"/>
    public event Action<Group<TEntity>, TEntity, int, IComponent>? Left
    {
        add => Listen(ref m_Left, m_Left + value);
        remove => Listen(ref m_Left, m_Left - value);
    }

    public IMatcher<TEntity> Matcher { get; }

    public int Count => m_Entities.Count;

    /// <summary>The member that entered first, or null.</summary>
    public TEntity? First => m_Entities.First;

    internal override bool HasListeners => m_Entered is not null || m_Left is not null;

    public bool Contains(TEntity entity) => entity.BelongsTo(m_Context) && entity.Groups.Contains(Number);

    /// <summary>Returns the current members. Later changes do not affect the array.</summary>
    public TEntity[] GetEntities() => m_Entities.GetSnapshot();

    /// <summary>Returns the only member, or null. Throws when there are several.</summary>
    public TEntity? GetSingleEntity() => Count <= 1
        ? First
        : throw new SingleEntityException($"{this} has {Count} entities where there can be only one.");

    public override string ToString() => $"Group {Matcher}";

    internal override bool Matches(Entity entity) => Matcher.Matches(Typed(entity));

    internal override void Enter(Entity entity)
    {
        entity.Groups.Add(Number);
        m_Entities.Add(Typed(entity));
    }

    internal override void Leave(Entity entity)
    {
        entity.Groups.Remove(Number);
        m_Entities.Remove(Typed(entity));
    }

    internal override void RaiseEntered(Entity entity, int index, IComponent component) =>
        m_Entered?.Invoke(this, Typed(entity), index, component);

    internal override void RaiseLeft(Entity entity, int index, IComponent component) =>
        m_Left?.Invoke(this, Typed(entity), index, component);

    // Safe without a type check, because a context only contains entities that it has created.
    private static TEntity Typed(Entity entity) => Unsafe.As<TEntity>(entity);

    private void Listen(
        ref Action<Group<TEntity>, TEntity, int, IComponent>? field,
        Action<Group<TEntity>, TEntity, int, IComponent>? listeners)
    {
        bool had = HasListeners;
        field = listeners;
        if (HasListeners != had) m_Context.UpdateListening(this);
    }
}
