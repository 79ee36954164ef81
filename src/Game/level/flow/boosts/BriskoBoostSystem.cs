/*
 * Sums up points until they reach a threshold, then runs a timed mode that speeds up the attendant
 * and shortens active countdowns. Execute picks the phase: it drops points without a meter or at
 * the level's end, passes them to Collect otherwise, and while the mode runs drains the meter or,
 * once its countdown is gone, calls Empty. Collect calls TryStart when the sum suffices. The phase
 * is held in the static flag of BriskoModeUtils, so Initialize and TearDown both clear it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Collects points for the Brisko meter, and starts and ends Brisko mode.</summary>
public sealed class BriskoBoostSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private const string Sounds = "event:/sfx/general_gameplay/";
    private const string Purpose = "HelperFlamesHelp";
    private const float CheatSeconds = 600;

    /// <summary>Tolerance for rounding errors in the sum of points.</summary>
    private const float Tolerance = 0.001f;

    private static readonly string[] s_PointsIncrease = ["frenzy_burst", "frenzy_idle"];
    private static readonly string[] s_ModeActivated = ["frenzy_active_intro", "frenzy_active"];
    private static readonly string[] s_ModeDeactivated = ["frenzy_outro", "frenzy_idle"];

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Attendants = contexts.game.GetGroup(GameMatcher.Attendant);
    private readonly Group<GameEntity> m_Meters = contexts.game.GetGroup(GameMatcher.BriskoMeter);
    private readonly Group<GameEntity> m_HappinessMeters = contexts.game.GetGroup(GameMatcher.HappinessFill);

    /// <summary>
    /// Timers of work and guests that the mode shortens. The meter's own component is not listed,
    /// so it does not make the mode's countdown one of them.
    /// </summary>
    private readonly Group<GameEntity> m_ActiveTimers = contexts.game.GetGroup(GameMatcher
        .AllOf(GameMatcher.TimeRemaining)
        .AnyOf(
            GameMatcher.StationConfig, GameMatcher.VenueHelperProcess, GameMatcher.HelperTimer, GameMatcher.VenueHelper,
            GameMatcher.DelayedByFullHouse, GameMatcher.CustomerState, GameMatcher.SpawnLocation)
        .NoneOf(GameMatcher.RuinTimer));

    /// <summary>
    /// Kept so that Empty can remove the same boost that TryStart added. It is created at the first
    /// start and reused by later ones in the level.
    /// </summary>
    private Boost? m_FrenzyBoost;
    private float m_TotalBriskoPoints;
    private float m_BriskoPointsThreshold;

    public void Initialize()
    {
        (m_TotalBriskoPoints, m_BriskoPointsThreshold, m_FrenzyBoost) = (0, GetThreshold(), null);
        BriskoModeUtils.IsFrenzyEnabled = false;
    }

    public void TearDown() => BriskoModeUtils.IsFrenzyEnabled = false;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.BriskoPointsIncreased.Added(), GameMatcher.FrenzyBoost.Added(),
        GameMatcher.Countdown.Removed(), GameMatcher.TimeRemaining.Added(), GameMatcher.LevelEndDelay.Added());

    /// <summary>
    /// Other entities have countdowns too. Testing for the meter lets its timer changes through,
    /// while those of entities with none of these components are ignored.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        (entity.hasBriskoPointsIncreased || entity.hasFrenzyBoost || entity.hasLevelEndDelay || entity.hasBriskoMeter)
        && BriskoPointsUtils.CanEarn();

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var meter = m_Meters.GetSingleEntity();
        if (meter is null || m_Context.hasLevelEndDelay)
        {
            DropPoints(entities);
            // The points are kept when the player pays to continue the level.
            if (meter is not null && BriskoModeUtils.IsFrenzyEnabled)
                Empty(meter);
            return;
        }

        // Remembers that this batch started the mode. With a threshold of 10 and a sum of 8,
        // amounts of 1, 2 and 5 give 9, then 11, which starts it; the 5 is removed without being
        // counted.
        var hasStarted = false;
        foreach (var entity in entities)
        {
            if (!entity.hasBriskoPointsIncreased)
                continue;
            if (!BriskoModeUtils.IsFrenzyEnabled)
                hasStarted = Collect(meter, entity.briskoPointsIncreased.amount);
            entity.RemoveBriskoPointsIncreased();
        }
        // A mode that has just started must not be drained yet: the meter may have no remaining
        // time so far, for which GetShareLeft returns 0, and TryStart has already shown it full.
        if (!BriskoModeUtils.IsFrenzyEnabled || hasStarted)
            return;
        // Empty runs when the countdown has been removed, which is one of the triggers of this
        // system.
        if (meter.hasCountdown)
            BriskoMeterView.Drain(meter.briskoMeter, GetShareLeft(meter));
        else
            Empty(meter);
    }

    private static float GetThreshold()
    {
        // There is no configuration when a venue is only previewed.
        if (StaticConfigController.Instance.Config?.constants is not { } constants)
            return 0;
        // An active totem takes precedence over the easier threshold for struggling players, which
        // in turn replaces the normal one.
        if (TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.Frenzy))
            return constants.totemFrenzyPointsThreshold;
        var help = LevelConfigController.Instance.CurrentStartResponse?.DynamicDifficultyProperties;
        return help is not null && help.ShouldProvideCasualAssistance()
            ? help.frenzyPointsThreshold
            : constants.frenzyPointsThreshold;
    }

    /// <summary>
    /// 3 seconds left of 12 give 0.25. A missing timer or a total of 0 gives 0, which also avoids
    /// dividing by 0.
    /// </summary>
    private static float GetShareLeft(GameEntity meter) =>
        meter is { hasTimeRemaining: true, hasCountdown: true, countdown.totalTime: > 0 and var total }
            ? meter.timeRemaining.time / total
            : 0;

    private static void DropPoints(List<GameEntity> entities)
    {
        foreach (var entity in entities)
        {
            if (entity.hasBriskoPointsIncreased)
                entity.RemoveBriskoPointsIncreased();
        }
    }

    private static void PlaySound(string name) => AudioManager.Instance.PlaySound(Sounds + name);

    /// <returns>Whether the meter is full.</returns>
    private bool Collect(GameEntity meter, float points)
    {
        m_TotalBriskoPoints += points;
        // Without a positive threshold the meter neither moves nor fills, and the mode cannot
        // start.
        if (m_BriskoPointsThreshold <= 0)
            return false;
        BriskoMeterView.Fill(meter.briskoMeter, m_TotalBriskoPoints / m_BriskoPointsThreshold);
        // With a threshold of 10, a sum of 9.9995 is enough. If TryStart declines, the points are
        // kept and the next ones try again.
        if (m_TotalBriskoPoints > m_BriskoPointsThreshold - Tolerance && TryStart(meter))
            return true;
        BriskoMeterView.Play(meter.briskoMeter, s_PointsIncrease, willLoopFinalLabel: false);
        // Said once in each run of the game, when the meter moves for the first time.
        if (!CookingUtils.IsInCookingLevel() && !SpeechBubbleSystem.HasBeenSaid(Purpose))
            HelperUtils.AddSpeechBubble(m_Context, Purpose, layoutAnimSuffix: HelperUtils.Staying);
        return false;
    }

    private bool TryStart(GameEntity meter)
    {
        // Not null here, because the positive threshold that Collect requires was itself read from
        // the constants.
        var constants = StaticConfigController.Instance.GetConstants()!;
        var seconds = LevelCheatController.m_FrenzyCheatEnabled ? CheatSeconds : constants.frenzyBoostDuration;
        // Returns before anything has changed, so a duration of 0 switches the mode off without
        // side effects.
        if (seconds <= 0)
            return false;
        // Without a positive multiplier the mode still runs, only without the attendant's boost.
        if (constants.frenzyBoostPimsySpeedMultiplier > 0)
        {
            m_FrenzyBoost ??= BriskoModeUtils.CreateBoost(constants.frenzyBoostPimsySpeedMultiplier);
            EntityBoostUtils.TryAddActiveBoost(m_Attendants.GetSingleEntity(), m_FrenzyBoost);
        }
        HelperUtils.HideSpeechBubble(m_Context, Purpose);
        PlaySound("pimsy_frenzy_activate");
        PlaySound("brisko_mode_vocal_stingers");
        AudioUtils.PlayLoop(meter, $"{Sounds}pimsy_frenzy_loop");
        meter.ReplaceCountdown(seconds);
        BriskoCamera.ZoomAndShake();
        BriskoMeterView.Play(meter.briskoMeter, s_ModeActivated, willLoopFinalLabel: true);
        // A banner would promise speed for work that no longer comes.
        if (!LevelStateUtils.IsAlmostOver(m_Context))
            InGameNotificationUtils.Add(
                StringManager.Instance.GetString("LOC_FRENZY_ACTIVATED_NOTIFICATION"),
                BriskoModeUtils.GetBriskoModeActivatedPath());
        BriskoMeterView.Drain(meter.briskoMeter, 1);

        // Set before the happiness meters are tinted, and likewise cleared before it in Empty: the
        // tinting call is the same both times and gets no argument that tells start from end.
        BriskoModeUtils.IsFrenzyEnabled = true;
        // Covers only the timers running at this moment.
        BriskoModeUtils.ApplyMultiplierToActiveTimers(m_ActiveTimers.GetEntities());
        TintHappinessMeters();
        meter.isVignetteEnabled = true;
        if (LevelStatsUtils.LevelStatsEntity is { } stats)
        {
            stats.levelStats.frenzyActivatedTimestamps.Add(PlayerDataController.Instance.GetSecondsSinceLevelStart());
            stats.levelStats.briskoModeTriggers++;
        }
        CustomerUtils.TryAddBriskoModeProjectPoints(meter, m_Context);
        return true;
    }

    /// <summary>Empties the meter and ends Brisko mode. Countdowns that were shortened stay so.</summary>
    private void Empty(GameEntity meter)
    {
        // Without this reset, the next points would start the mode again at once.
        m_TotalBriskoPoints = 0;
        BriskoMeterView.Fill(meter.briskoMeter, 0);
        if (!BriskoModeUtils.IsFrenzyEnabled)
            return;
        if (m_FrenzyBoost is not null)
            EntityBoostUtils.TryRemoveActiveBoost(m_Attendants.GetSingleEntity(), m_FrenzyBoost);
        AudioUtils.StopLoop(meter, 0);
        BriskoMeterView.Play(meter.briskoMeter, s_ModeDeactivated, willLoopFinalLabel: true);
        meter.ReplacePlaySound($"{Sounds}pimsy_frenzy_deactivate");
        // Cleared before the countdown is removed. That removal triggers this system again, and
        // the next Execute then finds the mode off and does not empty the meter twice.
        BriskoModeUtils.IsFrenzyEnabled = false;
        // Still present when the level ends during the mode; left in place, it would go on after
        // the meter is empty.
        if (meter.hasCountdown)
            meter.RemoveCountdown();
        if (meter.hasTimeRemaining)
            meter.RemoveTimeRemaining();
        TintHappinessMeters();
        meter.isVignetteEnabled = false;
    }

    private void TintHappinessMeters()
    {
        foreach (var meter in m_HappinessMeters.GetEntities())
            CustomerUtils.TintInBriskoMode(meter, seconds: 1);
    }
}
