/*
 * Decides what happens to a refillable supply when its quantity or its node changes during a
 * level. Below a home station it is refilled; elsewhere, a supply with something left has its
 * refill cancelled and an empty one is sent back. Since a change of quantity is a trigger too,
 * Refill is reached again after each increment until the amount is at the station's maximum.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills pots only at their station, and returns empty ones there automatically.</summary>
public sealed class TransferRefillableSupplySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Quantity.Added(), GameMatcher.Node.Added());

    protected override bool Filter(GameEntity entity) =>
        m_Context.isLevelStarted && entity is { hasRefillableSupply: true, hasQuantity: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            var station = GameNodeUtils.FindInParents(supply, m_Context, IsHome);
            // A station without a level gives a maximum of 0, and as no amount of 0 or more is
            // below that, no refill starts.
            if (station is not null)
                Refill(supply, StationUtils.GetStationLevel(station)?.maxCapacity ?? 0);
            else if (supply.quantity.amount > 0)
                RefillableSupplyUtils.CancelRefillableSupplyRefill(supply, m_Context);
            else
                SendHome(supply);
        }
    }

    private static bool IsHome(GameEntity entity) =>
        entity is { isRefillableSupplyStation: true, hasStationConfig: true };

    private void Refill(GameEntity supply, int max)
    {
        var amount = supply.quantity.amount;
        ContainerUtils.SetParentEnabled(supply, amount > 0, m_Context);
        // Has to be read before a refill is started below. With a maximum of 4, an amount of 3
        // plays the increment sound, and an amount of 4 plays the finishing sound only if a loop
        // was there, not when a full pot is merely put back.
        var wasRefilling = supply.hasPlaySoundLoop;
        if (amount < max)
        {
            RefillableSupplyUtils.SetShouldRefill(supply, true);
            RefillableSupplyUtils.StartRefillableSupplyRefill(supply, m_Context);
        }
        if (!supply.hasRefillableSupplyAudio)
            return;
        var audio = supply.refillableSupplyAudio;
        if (amount < max)
            RefillableSupplyUtils.PlaySound(supply, audio.refillIncrement);
        else if (wasRefilling)
            RefillableSupplyUtils.EndLoop(supply, audio.refillFinish);
    }

    private void SendHome(GameEntity supply)
    {
        if (GameNodeUtils.GetParent(supply, m_Context) is { } container)
            RefillableSupplyUtils.TryFlingRefillableSupplyToStation(container, m_Context);
        // During the delay at the level's end the supply is still sent back, but without a
        // notification.
        if (!m_Context.hasLevelEndDelay)
            InGameNotificationUtils.Add(
                StringManager.Instance.GetString("LOC_OUT_OF_COFFEE_NOTIFICATION"), "OutOfCoffee");
    }
}
