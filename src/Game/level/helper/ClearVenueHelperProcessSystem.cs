/*
 * Finishes the helper's task once its countdown is gone, no quantity is left and the stations'
 * queue of pending supplies is empty. The reactive part checks this when the queue is set, and the
 * static methods remove units one at a time or end the task directly. These paths meet in
 * ClearProcess, which removes the process, releases its conveyor and stops the timer.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the helper's current task when all of its units are ready.</summary>
public sealed class ClearVenueHelperProcessSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private const string ServedSound = "event:/sfx/general_gameplay/helper_throws_orders_on_table";

    private readonly GameContext m_Context = contexts.game;

    /// <summary>
    /// A task that is still counting down is not in this group, so Initialize, TearDown and Execute
    /// leave it alone.
    /// </summary>
    private readonly Group<GameEntity> m_Prepared = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.VenueHelperProcess).NoneOf(GameMatcher.Countdown));

    public void Initialize() => ClearProcess(m_Prepared.First, m_Context);

    public void TearDown() => ClearProcess(m_Prepared.First, m_Context);

    /// <summary>Removes the task and its ticket, which frees the helper.</summary>
    public static void ClearProcess(GameEntity? process, GameContext context)
    {
        // Null is accepted, so callers can pass on a lookup that found no task.
        if (process is not { isVenueHelperProcess: true })
            return;
        // Looked up before the process is removed, since the parent is still needed for the
        // release below.
        var conveyor = GameNodeUtils.GetParent(process, context);
        TutorialManager.Instance.UnregisterObject(process);
        EntityAssetPoolerUtils.Remove(process);
        if (conveyor is not null)
            EntityGameObjectUtils.Release(conveyor);
        StopTimer(context.helperTimerEntity);
    }

    /// <param name="isRemovingEarly">True when the unit is no longer wanted.</param>
    /// <returns>Whether a unit was removed.</returns>
    public static bool TryDecrementSupply(
        GameEntity process, int supplyId, bool isRemovingEarly, GameContext context)
    {
        if (!process.hasSupply || !process.hasQuantity || EntitySupplyUtils.GetSupplyId(process) != supplyId)
            return false;
        Decrement(process, isRemovingEarly, context);
        return true;
    }

    public static void Decrement(GameEntity process, bool isRemovingEarly, GameContext context)
    {
        // An amount of 3 becomes 2, but the last unit clears the whole task, so no quantity of 0
        // is stored.
        if (process.quantity.amount > 1)
            process.ReplaceQuantity(process.quantity.amount - 1);
        else
            ClearProcess(process, context);
        var helper = context.venueHelperEntity;
        // An unwanted unit stops the helper's timer and makes no serving sound.
        if (isRemovingEarly)
            StopTimer(helper);
        else
            AudioManager.Instance.PlaySound(ServedSound, obj: GameEntityLink.GetLinkedGameObject(helper));
    }

    /// <returns>False while units are left.</returns>
    public static bool TryClearEmpty(GameEntity? process, GameContext context)
    {
        // A missing process or one without a quantity counts as empty, so a result of true does
        // not prove that a task was removed.
        if (process is { hasQuantity: true, quantity.amount: > 0 })
            return false;
        ClearProcess(process, context);
        return true;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SupplyQueue.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { isVenueHelperSupplyStations: true, hasSupplyQueue: true, supplyQueue.pendingIds.Count: 0 };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // The triggering entities are only a signal, and the task itself comes from the group.
        TryClearEmpty(m_Prepared.First, m_Context);
    }

    private static void StopTimer(GameEntity? entity)
    {
        if (entity is { hasCountdown: true })
            entity.RemoveCountdown();
        if (entity is { hasTimeRemaining: true })
            entity.RemoveTimeRemaining();
    }
}
