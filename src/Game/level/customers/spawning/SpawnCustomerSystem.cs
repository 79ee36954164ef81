/*
 * Turns an announced signal into a party in the room once its countdown has been removed. If there
 * is no room, or happiness is too low in a cooking level, the signal gets a short new countdown,
 * whose removal triggers the system again. Otherwise the party is spawned or turned away, and in
 * both cases the signal loses its party index. That removal ends its pending state in Spawner and
 * triggers TravelToCustomerStationOnSpawnSystem.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lets a party enter when its delay is over and there is room.</summary>
public sealed class SpawnCustomerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>
    /// One sixty-fourth of a second, so a waiting party checks for room many times per second.
    /// </summary>
    private const float RetrySeconds = 0.015625f;
    private const float WalkingSpeed = 6;
    private const string SingleArrivalSound = "event:/sfx/archetype_diner/customer_arrive_queue";
    private const string GroupArrivalSound = "event:/sfx/general_gameplay/customer_arrive_queue_group";

    private readonly GameContext m_Context = contexts.game;
    private readonly HappinessBoostUtils m_HappinessBoostUtils = new(contexts.game);
    private readonly CustomerDestination m_CustomerDestination = new(contexts.game);
    private readonly Group<GameEntity> m_LevelStatsGroup = contexts.game.GetGroup(GameMatcher.LevelStats);
    private readonly Group<GameEntity> m_HappinessGroup = contexts.game.GetGroup(GameMatcher.Happiness);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// Checked again here because the signal may have received a new countdown since the trigger.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCountdown: false, hasCustomerState: true, hasSpawnCustomerPartyIndex: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var signal in entities)
        {
            if (!m_CustomerDestination.IsAnyDestinationUnreserved() || !AllCustomersHaveMinHappinessInCookingLevel())
            {
                // The party index stays on the signal while it waits, so the spawner still counts
                // it as pending and announces nobody else.
                signal.AddCountdown(RetrySeconds);
                continue;
            }
            if (!TrySpawnCustomerParty(signal))
                TurnAway(signal);
            // Also needed after TurnAway, or the spawner would wait for that party forever.
            signal.RemoveSpawnCustomerPartyIndex();
        }
    }

    /// <summary>
    /// Marks the party as having left, so that neither the line nor the end of the level waits for it.
    /// </summary>
    private static void TurnAway(GameEntity customer)
    {
        customer.ReplaceCustomerState(CustomerState.Left);
        // Execute removes the party index right after this, so the end of this countdown does not
        // pass Filter and causes no second attempt.
        customer.ReplaceCountdown(0);
    }

    /// <summary>
    /// Holds outside cooking levels, when the configured minimum is missing or not positive, and
    /// when nobody has a happiness yet. The cast drops fractions: with a minimum of 50, a customer
    /// at 49.9 counts as 49 and keeps the next party out.
    /// </summary>
    private bool AllCustomersHaveMinHappinessInCookingLevel() =>
        !CookingUtils.IsInCookingLevel()
        || StaticConfigController.Instance.GetConstants()
            is not { cookingMinHappinessPercentToSpawnCustomer: > 0 and var least }
        || m_HappinessGroup.GetEntities().All(entity => (int)entity.happiness.currentPercent >= least);

    /// <summary>
    /// Returns false when the party has no members or its views cannot be created, and the caller
    /// then turns it away. Sound, statistics and meter come after the views, so a failed party
    /// leaves no trace in them.
    /// </summary>
    private bool TrySpawnCustomerParty(GameEntity customer)
    {
        var party = CustomerUtils.WaitInLine(customer);
        if (party is not { members.Length: > 0 })
        {
            DebugUtils.LogError(
                $"Expected at least one member in party={party} members={DataUtils.ToString(party?.members)}");
            return false;
        }
        // Copied, since the list repeats and another party may come from the same entry.
        customer.ReplaceRequestSequenceData(Array.ConvertAll(party.orders, order => order.DeepClone()));
        customer.ReplaceRequestSequenceStep(-1);
        customer.ReplacePathFollowSpeed(WalkingSpeed);
        if (!CustomerViewUtils.TrySpawnCustomerPartyAndMembers(customer, party, m_Context))
            return false;
        AudioManager.Instance.PlaySound(party.members.Length > 1 ? GroupArrivalSound : SingleArrivalSound);
        customer.isGoonCustomerParty = party.HasGoonMember();
        m_LevelStatsGroup.First?.levelStats.partyIndexReached = customer.customerParty.partyIndex;
        AddHiddenMeter(customer);
        return true;
    }

    private void AddHiddenMeter(GameEntity customer)
    {
        // Having no meter is a valid result and does not stop the party from entering.
        if (CustomerUtils.AddHappyMeterForCustomer(m_HappinessBoostUtils, customer, customer, m_Context)
            is not { } meter)
            return;
        CustomerUtils.SetHappyMeterVisibilityForCustomer(meter, false);
        // Only a meter with this setting becomes a child of the customer, and it keeps its
        // position.
        if (meter is { hasHappinessFill: true, happinessFill.parentMeterToOrderBubble: true })
            EntityGameObjectUtils.AddChild(customer, meter, m_Context, isResetPosition: false);
    }
}
