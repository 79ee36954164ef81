using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Pauses the helper while a guest who makes him nervous is seated. He says so when the guest sits down, since his clock
/// shows it from then on, and whenever somebody orders something from him, until the guest leaves. Until the guest has been
/// served, he asks for that. Where nobody orders anything from him, he says nothing, and his clock does not show the guest.
/// What the kitchen bell has hurried is finished first.
/// </summary>
public sealed class FreezeVenueHelperSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    internal const string Remark = "HelperFrozen";

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Processes = contexts.game.GetGroup(GameMatcher.VenueHelperProcess);
    private readonly Group<GameEntity> m_Boosted = contexts.game.GetGroup(GameMatcher.HelperBoostActive);
    private readonly Group<GameEntity> m_Reminders = contexts.game.GetGroup(GameMatcher.MicroboostReminderActive);

    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    /// <summary>Answers a click by telling why the helper has stopped, whatever he is explaining.</summary>
    /// <returns>False when he has not, or still finishes what the kitchen bell has hurried.</returns>
    public static bool TryExplain(GameContext context)
    {
        if (context.venueHelperEntity is not { isFrozen: true })
            return false;
        HelperUtils.HideSpeechBubble(context);
        Explain(context);
        return true;
    }

    /// <summary>Returns whether the helper has stopped, and somebody in this level needs him.</summary>
    internal static bool HasStopped(GameContext context) =>
        context.venueHelperEntity is { isFrozen: true } && IsHelperNeeded();

    /// <summary>Returns whether anybody in this level orders something from the helper.</summary>
    internal static bool IsHelperNeeded() =>
        LevelConfigController.Instance.CurrentStartResponse?.GetUniqueSuppliesOrdered().Any(SupplyUtils.IsHelperOrder)
        ?? false;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.AddedOrRemoved(), GameMatcher.HelperBoostActive.Removed());

    protected override bool Filter(GameEntity entity) =>
        !entity.hasCustomerState
        || !CustomerUtils.HasCustomerState(entity, CustomerState.None) && !CustomerUtils.IsInLineState(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var isFrozen = m_Boosted.Count == 0 && Array.Exists(m_Customers.GetEntities(), IsStoppingHelper);
        var stopsNow = isFrozen && m_Context.venueHelperEntity is { isFrozen: false } && IsHelperNeeded();
        if (!isFrozen)
            HelperUtils.HideSpeechBubble(m_Context, Remark);
        else if (stopsNow || entities.Exists(WaitsForHelper) || entities.Exists(IsServed) && IsHelperNeeded())
            Explain(m_Context);
        foreach (var entity in new[] { m_Processes.First, m_Context.venueHelperEntity, m_Context.helperTimerEntity })
        {
            if (entity is not null)
                entity.isFrozen = isFrozen;
        }
        CountDownTimerUtils.ShowPaused(m_Context.helperTimerEntity, isFrozen && IsHelperNeeded());
        // The kitchen bell does not help now.
        if (isFrozen)
            MicroboostReminderUtils.EndActiveReminderCountdown(MicroboostReminderUtils.GetActiveReminderEntity(
                MicroboostReminderUtils.HelperBoostId, m_Reminders.GetEntities()));
    }

    private static bool IsStoppingHelper(GameEntity customer) =>
        customer.isFreezesHelperQueue && !CustomerUtils.HasCustomerState(customer, CustomerState.None)
        && !CustomerUtils.IsInLineState(customer) && !CustomerUtils.IsInLeavingState(customer);

    private static bool IsServed(GameEntity customer) =>
        IsStoppingHelper(customer) && CustomerUtils.IsInProcessingState(customer);

    private static void Explain(GameContext context)
    {
        var isHurryNeeded = Array.Exists(
            context.GetGroup(GameMatcher.CustomerParty).GetEntities(),
            static customer => IsStoppingHelper(customer) && !IsServed(customer));
        var request = isHurryNeeded ? StringManager.Instance.GetString("Speech:HelperFrozen:Hurry") : "";
        HelperUtils.AddSpeechBubble(context, Remark, [request], HelperUtils.Staying);
    }

    private static bool WaitsForHelper(GameEntity customer) =>
        CustomerUtils.HasCustomerState(customer, CustomerState.WaitingForRequest)
        && CustomerPartyUtils.PartyOrderContainsHelperRequests(customer);
}
