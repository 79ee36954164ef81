/*
 * Walks through the party list in a loop and lets the Spawner turn each entry into a signal with a
 * countdown. Initialize has to run first, since it resets both indices and enables the spawner.
 * After that, TryAnnounce can be called at any time, because it returns early while a party is
 * pending.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Announces the level's parties in order, starting again after the last one.</summary>
public sealed class PartyAnnouncer(GameContext context)
{
    private readonly Group<GameEntity> m_Customers = context.GetGroup(GameMatcher.CustomerState);
    private int m_NextPartyIndex = -1;
    private int m_NextPartyInstanceId = -1;

    public Spawner Spawner { get; } = new(context);

    public void Initialize()
    {
        m_NextPartyIndex = m_NextPartyInstanceId = 0;
        if (LevelSelectionController.Instance is not { SelectedVenue: not null, SelectedLevel: { } level })
            return;
        Spawner.InitialDelayMilliseconds = level.minQueueDelayInMilliseconds;
        Spawner.InitialQueueDelayNumSpawnAttempts = level.forceMinQueueDelayForNumberOfParties;
        Spawner.Initialize();
    }

    /// <summary>Announces the next party, unless the previous one has not entered yet.</summary>
    public void TryAnnounce()
    {
        var count = CustomerPartyUtils.GetPartyCount();
        // Leaving on a count of 0 also protects the remainder operations below from dividing by
        // zero.
        if (count == 0 || !Spawner.CanSpawn() || IsTutorialFull())
            return;
        m_NextPartyIndex %= count;
        var signal = Spawner.Spawn();
        // The index wraps but the instance id keeps growing: with 3 parties, the fourth
        // announcement has index 0 and id 3.
        var party = CustomerPartyUtils.SpawnCustomerParty(signal, m_NextPartyIndex, m_NextPartyInstanceId++)!.PartyData;
        m_NextPartyIndex = (m_NextPartyIndex + 1) % count;
        // Spawn has already picked this party's delay, so the value set here applies to the one
        // after it.
        Spawner.MinDelayMilliseconds = Spawner.MaxDelayMilliseconds = party.queueDelayInMilliseconds;
        signal.AddCustomerState(CustomerState.None);
        foreach (var member in party.members)
            LevelStatsUtils.AddToCharactersSeen(member.characterId, 1);
    }

    /// <summary>
    /// Without the override there is no limit. With a limit of 2, the second arrived customer
    /// blocks further announcements.
    /// </summary>
    private bool IsTutorialFull() =>
        TutorialVariables.TryGetOverride("MaxActiveCustomerCount", out int most)
        && CustomerUtils.CountArrived(m_Customers.GetEntities()) >= most;
}
