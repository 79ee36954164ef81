/*
 * Keeps the countdown of the announced party in step with whether any customer station can be
 * occupied. Changes of customer states and the removal of inventory items or lootables trigger a
 * new check. The flag isDelayedByFullHouse on the signal records which rate its remaining time
 * currently has, so Execute rescales the time only when the answer changes.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Increases the delay of the next party while no table is free.</summary>
public sealed class FullHouseCustomerDelaySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_CustomerStationsGroup = contexts.game.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_SpawningCustomerPartyGroup =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.SpawnCustomerPartyIndex, GameMatcher.Countdown));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.AddedOrRemoved(), GameMatcher.InventoryItem.Removed(),
            GameMatcher.Lootable.Removed());

    /// <summary>
    /// Execute takes the group's first signal without a null check, so exactly one party must be
    /// counting down.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_CustomerStationsGroup.Count > 0 && m_SpawningCustomerPartyGroup.Count == 1;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var signal = m_SpawningCustomerPartyGroup.First!;
        var isFullHouse = !CustomerStationUtils.IsAnyOccupiable(m_CustomerStationsGroup.GetEntities(), m_Context);
        // Without this comparison, each trigger during a full house would multiply the remaining
        // time again.
        if (isFullHouse == signal.isDelayedByFullHouse)
            return;
        // Without a selected chapter the factor is 1, but the flag still changes.
        var multiplier = LevelSelectionController.Instance.SelectedChapter?.fullHouseDelayMultiplier ?? 1;
        signal.ReplaceTimeRemaining(CountDownTimerUtils.MultiplyTimeRemaining(signal, multiplier, !isFullHouse));
        signal.isDelayedByFullHouse = isFullHouse;
    }
}
