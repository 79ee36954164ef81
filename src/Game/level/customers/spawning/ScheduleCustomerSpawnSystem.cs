/*
 * Drives a PartyAnnouncer from game events. Each run first brings the spawner's state up to date
 * and then tries to announce a party, provided that the level has started, the venue has no line
 * and a destination is unreserved. Initialize and TearDown form a pair, which also adds and
 * removes the observer that resumes spawning after a successful payment to continue.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Venues without a line: announces the next party as soon as a place at the counter is free.</summary>
public sealed class ScheduleCustomerSpawnSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private readonly PartyAnnouncer m_Announcer = new(contexts.game);
    private readonly CustomerDestination m_CustomerDestination = new(contexts.game);

    public void Initialize()
    {
        m_Announcer.Initialize();
        GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnPayToContinueSucceeded);
    }

    public void TearDown()
    {
        m_Announcer.Spawner.TearDown();
        GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnPayToContinueSucceeded);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Countdown.Removed(), GameMatcher.ForceCustomerSpawn.Added(),
        GameMatcher.CustomerState.Added(), GameMatcher.LevelStarted.Added(),
        GameMatcher.SpawnCustomerPartyIndex.Removed(), GameMatcher.StopSpawningCustomers.Added());

    /// <summary>
    /// A stop request has to reach Execute even when every destination is reserved, or the spawner
    /// would stay enabled.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.isStopSpawningCustomers || m_Announcer.Spawner.IsPending(entity)
        || m_CustomerDestination.IsAnyDestinationUnreserved();

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Has to come before TryAnnounce: CanSpawn refuses as long as the id of a party that has
        // already entered is still stored as pending.
        m_Announcer.Spawner.TryDisableAndClearPending(entities);
        if (contexts.game.isLevelStarted && !m_CustomerDestination.HasLine
            && m_CustomerDestination.IsAnyDestinationUnreserved())
            m_Announcer.TryAnnounce();
    }

    /// <summary>
    /// Enables the spawner again after a stop request and restarts its count of initial delays.
    /// </summary>
    private void OnPayToContinueSucceeded(GameEvent _) => m_Announcer.Spawner.Resume();
}
