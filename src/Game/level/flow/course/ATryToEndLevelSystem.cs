/*
 * Collects the events that can finish a level, turns them into flags and tests the end condition
 * after each batch. Execute updates the flags from the collected entities and calls TryToEndLevel,
 * which asks the subclass through IsPlayOver and announces the end through PostEnd. HasLevelEnded
 * blocks a second regular announcement until Reopen clears it, at a level start or after a
 * successful pay-to-continue.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Base of systems that detect the end of a level. The end is announced once, and again only if the player quits.
/// </summary>
public abstract class ATryToEndLevelSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    public bool HasLevelStarted { get; private set; }

    public bool HasLevelEnded { get; private set; }

    public bool HasLevelTimerEnded { get; private set; }

    public bool LevelForceQuit { get; private set; }

    /// <summary>
    /// The minimum of 1 keeps a level open while no parties are known: with NumParties 0, a counter
    /// of 0 is not enough.
    /// </summary>
    protected bool HaveAllComeAndGone =>
        contexts.game.hasCustomerCounter
        && contexts.game.customerCounter.value >= Math.Max(LevelStateUtils.NumParties, 1)
        && m_Customers.Count == 0;

    /// <summary>End condition of this type of venue.</summary>
    protected abstract bool IsPlayOver { get; }

    private bool ShouldLevelEnd =>
        HasLevelStarted && !HasLevelEnded && IsPlayOver
        && !(TutorialManager.Instance.InTutorialMode
            && TutorialState.GetStateVariableValue<bool>(TutorialState.IgnoreLevelEndConditions));

    /// <summary>Resets the state, since a restart may have interrupted the previous level.</summary>
    public void Initialize() => HasLevelStarted = false;

    /// <summary>
    /// A forced call skips the whole condition, even before the start or after an announced end.
    /// PostEnd receives LevelForceQuit, not the argument.
    /// </summary>
    public void TryToEndLevel(bool forceQuit)
    {
        if (!forceQuit && !ShouldLevelEnd)
            return;
        HasLevelEnded = true;
        PostEnd(LevelForceQuit);
    }

    protected abstract void PostEnd(bool quitLevel);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context,
        GameMatcher.Lootable.Added(),
        GameMatcher.InventoryItem.Removed(),
        GameMatcher.LevelStarted.Added(),
        GameMatcher.LevelTimerEnded.Added(),
        GameMatcher.LevelQuit.Added(),
        GameMatcher.CustomerState.Removed(),
        GameMatcher.WinConditionFulfilled.Added(),
        GameMatcher.PayToContinue.Added());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var isQuit = false;
        foreach (var entity in entities)
        {
            // The start comes first because Reopen clears the timer and quit flags, which the
            // checks below may set for the same entity.
            if (entity.isLevelStarted)
            {
                HasLevelStarted = true;
                Reopen();
            }
            if (entity.isLevelTimerEnded)
                (HasLevelTimerEnded, LevelForceQuit) = (true, false);
            if (entity.isLevelQuit)
                LevelForceQuit = isQuit = true;
            if (entity.hasPayToContinue && entity.payToContinue.state == PayToContinueState.Succeeded)
            {
                // Play goes on, so this batch ends without testing the end condition.
                Reopen();
                return;
            }
        }
        TryToEndLevel(isQuit);
    }

    private void Reopen() => HasLevelEnded = HasLevelTimerEnded = LevelForceQuit = false;
}
