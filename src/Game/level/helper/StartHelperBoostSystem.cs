/*
 * Starts the kitchen bell's boost when an item is tapped, unless TryRefuse objects. Start marks
 * the conveyors, shortens the work under way and consumes the item, which then gets
 * HelperBoostStart, the sign for the end systems that a boost is running. TryBoostRequest later
 * hands a conveyor's mark on to a ticket, and the boost can end once no marks are left.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Speeds up all tickets on the helper's rail when the kitchen bell is used.</summary>
public sealed class StartHelperBoostSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Seconds per ticket.</summary>
    private const float BoostSeconds = 0.4f;

    private const string Sound = "event:/sfx/general_gameplay/helper_frenzy_activate";

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Processes = contexts.game.GetGroup(GameMatcher.VenueHelperProcess);
    private readonly Group<GameEntity> m_Conveyors = contexts.game.GetGroup(GameMatcher.TicketQueueConveyor);

    /// <summary>Speeds up one ticket of the conveyor, which uses up its boost.</summary>
    public static void TryBoostRequest(GameEntity conveyor, GameEntity request, GameEntity? helperTimer)
    {
        if (!conveyor.isHelperBoostActive)
            return;
        // The mark moves instead of being copied, so a conveyor speeds up one ticket per boost.
        // With three marked conveyors, three tickets are hurried, and the count of marks falls
        // only when a ticket loses its own.
        conveyor.isHelperBoostActive = false;
        request.isHelperBoostActive = true;
        request.ReplaceTimeOverride(BoostSeconds);
        helperTimer?.ReplaceTimeOverride(BoostSeconds);
    }

    /// <summary>Returns whether the helper is cooking, or is about to.</summary>
    public static bool CanStart(GameContext context) =>
        context.GetGroup(GameMatcher.VenueHelperProcess).First is { } process
            ? process.hasCountdown
            : context.GetGroup(GameMatcher.TicketQueueConveyor).Count > 0;

    /// <summary>Lets the helper say why the bell would not help now.</summary>
    /// <returns>False when it would.</returns>
    public static bool TryRefuse(GameContext context)
    {
        if (context.isPaused || FreezeVenueHelperSystem.TryExplain(context))
            return true;
        // Work to hurry exists, so the only remaining objection is a boost whose marks are not
        // used up. That refusal is silent.
        if (CanStart(context))
            return context.GetGroup(GameMatcher.HelperBoostActive).Count > 0;
        // CanStart has failed, so a process found here has no countdown left, and its presence
        // selects the remark about the counter. Otherwise there is neither a process nor a
        // conveyor.
        var isCounterFull = context.GetGroup(GameMatcher.VenueHelperProcess).Count > 0;
        HelperUtils.AddSpeechBubble(context, isCounterFull ? "HelperBoostClearCounter" : "HelperBoostNoOrders");
        return true;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HelperBoostTap.Added());

    protected override bool Filter(GameEntity entity) => entity.isHelperBoostTap;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // TryStart acts inside the search: it starts the boost and consumes the item. Find stops
        // at the first success, so two items tapped in one batch do not both get used.
        var item = entities.Find(entity => EntityBoostUtils.GetBoost(entity) is { } boost && TryStart(boost));
        if (item is not null)
            item.isHelperBoostStart = true;
    }

    private bool TryStart(Boost boost)
    {
        if (TryRefuse(m_Context))
            return false;
        Start(boost, m_Processes.First);
        return true;
    }

    private void Start(Boost boost, GameEntity? process)
    {
        foreach (var conveyor in m_Conveyors.GetEntities())
            conveyor.isHelperBoostActive = true;
        // The order already being made is shortened directly and takes no conveyor's mark. The
        // process is null when the helper is idle and only conveyors are waiting.
        process?.ReplaceTimeOverride(BoostSeconds);
        m_Context.helperTimerEntity?.ReplaceTimeOverride(BoostSeconds);
        if (m_Context.venueHelperEntity is { } helper)
            HelperUtils.ShowBoost(helper);
        PlayerDataController.Instance.BoostConsumer.ConsumeItem(boost);
        if (LevelStatsUtils.LevelStatsEntity is { } stats)
            stats.levelStats.helperBoostTimestamp = PlayerDataController.Instance.GetSecondsSinceLevelStart();
        AudioManager.Instance.PlaySound(Sound);
    }
}
