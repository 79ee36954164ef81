using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Announces parties one at a time. Each starts as a signal with a countdown, and is pending until it has entered.
/// </summary>
public sealed class Spawner(GameContext context)
{
    private const int None = -1;
    private const string TutorialDelay = "QueueSpawnDelayInMilliseconds";

    private readonly Group<GameEntity> m_PositionGroup = context.GetGroup(GameMatcher.CustomerSpawnStation);
    private readonly RandomUpToMaxConsecutive m_PositionRandomizer = new(3);
    private int m_NumSpawnAttempts;
    private int m_PendingEntityId = None;

    public int MinDelayMilliseconds { get; set; }

    public int MaxDelayMilliseconds { get; set; }

    public int InitialDelayMilliseconds { get; set; }

    /// <summary>Number of parties that use the initial delay.</summary>
    public int InitialQueueDelayNumSpawnAttempts { get; set; }

    public bool IsEnabled { get; private set; }

    public static GameEntity Spawn(GameEntity point, GameContext context, float delay)
    {
        var signal = context.CreateEntity();
        signal.AddSpawnLocation(GameTransformUtils.GetWorldPosition(point), GameEntityLink.GetLinkedTransform(point));
        signal.AddCountdown(BriskoModeUtils.ApplyMultiplier(delay, false));
        if (point.hasNavGridAgent)
            signal.AddNavGridAgent(point.navGridAgent.navGrid, point.navGridAgent.enabledBlockingLayersMask);
        signal.isFlipSkeletonsHorizontally = point.customerSpawnStation.permanentlyFlipsSkeletonsHorizontally;
        return signal;
    }

    public void Initialize()
    {
        m_NumSpawnAttempts = 0;
        ClearPending();
        IsEnabled = true;
    }

    /// <summary>Continues after the level has been extended. A pending party still arrives.</summary>
    public void Resume()
    {
        var pending = m_PendingEntityId;
        Initialize();
        if (context.GetEntityWithId(pending) is { hasCustomerState: true })
            m_PendingEntityId = pending;
    }

    /// <summary>Resets the delay, which would otherwise apply to the next level's first party.</summary>
    public void TearDown()
    {
        ClearPending();
        MinDelayMilliseconds = MaxDelayMilliseconds = 0;
    }

    public bool CanSpawn() => IsEnabled && m_PendingEntityId == None && m_PositionGroup.Count > 0;

    public GameEntity Spawn()
    {
        var delay = GetDelay();
        var points = m_PositionGroup.GetEntities();
        var signal = Spawn(points[m_PositionRandomizer.GetNextIndex(points.Length)], context, delay);
        m_PendingEntityId = signal.id.value;
        return signal;
    }

    public void ClearPending() => m_PendingEntityId = None;

    /// <summary>Returns whether the party is announced but has not entered yet.</summary>
    public bool IsPending(GameEntity? entity) =>
        entity is { isEnabled: true, hasSpawnCustomerPartyIndex: true } && entity.id.value == m_PendingEntityId
        && !(entity.hasView && entity.hasTransform);

    /// <summary>Updates the state. The spawner is disabled if the entities include a stop request.</summary>
    public void TryDisableAndClearPending(List<GameEntity> entities)
    {
        IsEnabled &= !entities.Exists(static entity => entity is { isEnabled: true, isStopSpawningCustomers: true });
        if (!IsPending(context.GetEntityWithId(m_PendingEntityId)))
            ClearPending();
    }

    /// <summary>
    /// Returns the pending party if it is among the entities. The spawner is disabled if they include a stop request.
    /// </summary>
    public GameEntity? GetPending(List<GameEntity> entities)
    {
        GameEntity? pending = null;
        foreach (var entity in entities)
        {
            if (entity.isStopSpawningCustomers)
                IsEnabled = false;
            else if (entity.isEnabled && entity.id.value == m_PendingEntityId)
                pending = entity;
        }
        return pending;
    }

    /// <summary>Returns seconds.</summary>
    private float GetDelay()
    {
        m_NumSpawnAttempts++;
        if (TutorialVariables.TryGetOverride(TutorialDelay, out int milliseconds))
            return milliseconds / 1000f;
        return m_NumSpawnAttempts <= InitialQueueDelayNumSpawnAttempts
            ? InitialDelayMilliseconds / 1000f
            : RandomUtils.GetRangeInclusive(this, MinDelayMilliseconds, MaxDelayMilliseconds) / 1000f;
    }
}
