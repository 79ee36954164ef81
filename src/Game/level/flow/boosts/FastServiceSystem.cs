/*
 * Rewards guests who are attended to while their fast-service timer still has time left. Each
 * change of a guest's state first settles the timer started by an earlier state and then, for some
 * states, starts the next one. FastServiceTimerUpdateSystem counts the timers down between these
 * changes, and both share the FastServiceTimer component. A pause sets the timers that are already
 * counting to 0, which forfeits their bonus.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Grants a bonus for attending to a guest before the fast-service timer runs out. Pausing the game cancels running
/// timers.
/// </summary>
public sealed class FastServiceSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string Asset = "FastServiceTextAnim";
    private const string Label = "fastservice";
    private const string Sound = "event:/sfx/general_gameplay/fast_service_notification";

    /// <summary>
    /// Percentage of happiness up to which nobody praises the service: they have waited too long before, even if this was
    /// quick. A face is green above 65, and a served order has already added up to 15.
    /// </summary>
    private const float Content = 80;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Timers = contexts.game.GetGroup(GameMatcher.FastServiceTimer);

    /// <summary>
    /// Processing states count in every level. The two other states count only outside cooking
    /// levels, as the last condition belongs to them alone.
    /// </summary>
    public static bool HasBeenAttendedTo(CustomerState state) =>
        CustomerUtils.IsProcessingState(state)
        || state is CustomerState.ThinkingAboutRequest or CustomerState.WaitingForRequest
            && !CookingUtils.IsInCookingLevel();

    /// <summary>
    /// New players would not understand praise before they have served anything. Later it shows what fills the brisko meter.
    /// </summary>
    private static bool IsPraised(CustomerState state) =>
        CustomerUtils.IsProcessingState(state)
        || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added(), GameMatcher.Paused.Added());

    /// <summary>
    /// An entity may pass for either reason, so Execute tests both again before it reads the state.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasCustomerState || entity.isPaused;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (entity.isPaused)
                ForfeitRunningTimers();
            if (entity.hasCustomerState && StaticConfigController.Instance.GetConstants() is { } constants)
                CheckForFastService(entity, entity.customerState.state, constants);
        }
    }

    private static void StartTimer(GameEntity customer, CustomerState state, Constants constants)
    {
        var isCooking = CookingUtils.IsInCookingLevel();
        switch (state)
        {
            // In a cooking level only WaitingForRequest starts a timer. States without a case
            // leave the present timer as it is.
            case CustomerState.None when !isCooking:
                // Not visible yet, so the time stands still until FastServiceTimerUpdateSystem
                // finds the guest in view.
                customer.ReplaceFastServiceTimer(constants.fastServiceSeatedTime, newVisibleOnScreen: false);
                break;
            case CustomerState.Requesting when !isCooking:
                customer.ReplaceFastServiceTimer(constants.fastServiceOrderedTime, newVisibleOnScreen: true);
                break;
            case CustomerState.WaitingForRequest:
                customer.ReplaceFastServiceTimer(
                    isCooking ? constants.cookingFastServiceServedTime : constants.fastServiceServedTime,
                    newVisibleOnScreen: true);
                break;
        }
    }

    private void ForfeitRunningTimers()
    {
        foreach (var customer in m_Timers.GetEntities())
        {
            // Timers that have not begun to count keep their full time through a pause.
            if (customer.fastServiceTimer.visibleOnScreen)
                customer.ReplaceFastServiceTimer(0, newVisibleOnScreen: true);
        }
    }

    private void CheckForFastService(GameEntity customer, CustomerState state, Constants constants)
    {
        // A timer that is not yet visible also counts as in time, since only its remaining time is
        // tested. The tutorial can force the bonus even without a timer, but its variable for
        // disabling the bonus wins over that.
        var isInTime = customer is { hasFastServiceTimer: true, fastServiceTimer.time: > 0 }
            || TutorialState.GetStateVariableValue<bool>(TutorialState.ForceFastServiceBonus);
        if (isInTime && HasBeenAttendedTo(state)
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.DisableFastServiceBonus))
        {
            GiveBonus(customer, state, constants);
            // Spends the timer, so that a later state cannot earn the bonus from it again.
            customer.ReplaceFastServiceTimer(0, newVisibleOnScreen: true);
        }
        // Must follow the check. Outside cooking levels, WaitingForRequest both earns the bonus of
        // the ordering timer and starts the serving timer; if started first, the new timer would
        // pay out at once.
        StartTimer(customer, state, constants);
    }

    private void GiveBonus(GameEntity customer, CustomerState state, Constants constants)
    {
        // Read before the bonus raises happiness below, so the bonus cannot lift a guest over the
        // limit. Exactly 80 is not enough, and a guest without a happiness entity counts as
        // content.
        var isContent = EntityHappinessUtils.FindHappinessEntityForCustomer(customer, m_Context) is not { } meter
            || meter.happiness.currentPercent > Content;
        BriskoPointsUtils.Add(customer, BriskoPointsUtils.GetBriskoPointsPerFastService(constants), m_Context);
        EntityHappinessUtils.Add(customer, constants.happinessChangeFastService, m_Context, playAnim: true);
        // Only the sound and the notice depend on this. Points, happiness and statistics are
        // granted for every bonus.
        if (IsPraised(state) && (isContent || customer.hasCoinMeterTarget))
        {
            AudioManager.Instance.PlaySound(Sound, obj: GameEntityLink.GetLinkedGameObject(customer));
            CustomerUtils.TryPlayNotice(customer, m_Context, Asset, Label);
        }
        if (LevelStatsUtils.LevelStatsEntity is { } stats)
            stats.levelStats.fastServiceBonuses++;
        CustomerUtils.TryAddFastServiceProjectPoints(customer, m_Context);
    }
}
