/*
 * Keeps three sets of entity ids for the current level: parties known, parties seen in line, and
 * parties past the line. Each change of a customer's state passes through Count, and a new level
 * empties the sets. After each batch the size of the first set goes to the customerCounter
 * component, and the third drives the countdown view. The second decides when the helper speaks
 * about the first and last party.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Counts the parties that have arrived, and shows how many are still to be seated.</summary>
public sealed class CustomerCounterSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    /// <summary>Minimum number of parties in a level for announcing the last one.</summary>
    private const int MinPartiesForLastCall = 5;

    private readonly GameContext m_Context = contexts.game;
    /// <summary>
    /// Sets, not counters, because a party raises an event at each change of state but must count
    /// once.
    /// </summary>
    private readonly HashSet<int> m_CustomerEntityIds = [];
    private readonly HashSet<int> m_ArrivedCustomerEntityIds = [];

    /// <summary>Parties that were seated or have left.</summary>
    private readonly HashSet<int> m_SettledCustomerEntityIds = [];

    private readonly Group<GameEntity> m_LevelTimerStartedGroup = contexts.game.GetGroup(GameMatcher.LevelTimerStarted);

    private readonly Group<GameEntity> m_AutoOccupyCustomerStations =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AutoOccupyCustomerStation));

    private readonly Group<GameEntity> m_TappableCustomerStationGroup =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerStation, GameMatcher.Tappable));

    private readonly Group<GameEntity> m_BoostButtons = contexts.game.GetGroup(GameMatcher.Purchasable);

    private static bool LevelEndsByCustomers =>
        LevelSelectionController.Instance.SelectedLevel is { endConditionType: Level.EndConditionType.customers };

    public void Initialize()
    {
        Forget();
        UpdateCount();
    }

    /// <summary>
    /// Also writes the count of zero back to the context, so nothing is carried over.
    /// </summary>
    public void TearDown() => Initialize();

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Level.Added(), GameMatcher.CustomerState.Added());

    /// <summary>
    /// State None belongs to parties that are announced but not yet there; they must not count.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasLevel || !CustomerUtils.HasCustomerState(entity, CustomerState.None);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (entity.hasLevel)
                Forget();
            else
                Count(entity);
        }
        UpdateCount();
        TryUpdateCustomerCountView();
    }

    private void Forget()
    {
        m_CustomerEntityIds.Clear();
        m_ArrivedCustomerEntityIds.Clear();
        m_SettledCustomerEntityIds.Clear();
    }

    private void Count(GameEntity customer)
    {
        var id = customer.id.value;
        m_CustomerEntityIds.Add(id);
        // Add returns true only for a new id, so a party is announced once even if it returns to
        // the line. With tables that are occupied automatically, parties are still counted but not
        // announced.
        if (!CustomerUtils.IsInLineState(customer))
            m_SettledCustomerEntityIds.Add(id);
        else if (m_ArrivedCustomerEntityIds.Add(id) && m_AutoOccupyCustomerStations.Count == 0)
            Announce(m_ArrivedCustomerEntityIds.Count);
    }

    /// <summary>
    /// For the first party, the conditions are tried from left to right and stop at the first
    /// success, so the greeting appears only if neither boost message was shown.
    /// </summary>
    private void Announce(int arrived)
    {
        // A chosen boost can wait: the player has read about it before the shift.
        if (arrived == 1 && m_TappableCustomerStationGroup.Count > 0
            && !MicroboostReminderUtils.TryIntroduceOne(m_BoostButtons.GetEntities()) && !TryExplainChosenBoost())
            HelperUtils.AddSpeechBubble(m_Context, "HelperFirstCustomer");
        // The last call needs a level without a started timer and at least five parties. With
        // five, it comes at the fifth arrival; with four, not at all.
        if (m_LevelTimerStartedGroup.Count > 0 || arrived != LevelStateUtils.NumParties
            || arrived < MinPartiesForLastCall)
            return;
        HelperUtils.AddSpeechBubble(m_Context, "HelperLastCustomer");
        if (LevelEndsByCustomers)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenueGameplay2x);
    }

    /// <summary>
    /// Lets the cook say what a boost chosen for this shift does: once for each boost, and one at a time. That Nell is
    /// quicker can be seen.
    /// </summary>
    private bool TryExplainChosenBoost()
    {
        var saved = LocalSaveManager.Instance;
        // No active items, or none that is still unexplained, gives null and ends here with false.
        if (TutorialManager.Instance.InTutorialMode
            || PlayerDataController.Instance.BoostConsumer.ActiveItems?.FirstOrDefault(
                chosen => chosen.id > 0 && !saved.HasUsedBoost(chosen.id)
                    && !Boost.HasEffect([chosen], BoostEffect.Type.PimsyPathSpeedPercentModifier)) is not { } boost)
            return false;
        // Marking the boost as used is what keeps it from being explained again.
        saved.SetBoostUsed(boost.id);
        var texts = StringManager.Instance;
        HelperUtils.AddSpeechBubble(
            m_Context, "HelperBoostEffect", [texts.GetString(boost.locIdName), texts.GetString(boost.locIdDescription)]);
        return true;
    }

    private void UpdateCount()
    {
        // Replacing the component notifies listeners, so an equal value is not written again.
        if (!m_Context.hasCustomerCounter || m_Context.customerCounter.value != m_CustomerEntityIds.Count)
            m_Context.ReplaceCustomerCounter(m_CustomerEntityIds.Count);
    }

    private void TryUpdateCustomerCountView()
    {
        if (m_Context.levelCustomerCountDownEntity is not { } view || !LevelEndsByCustomers)
            return;
        var total = LevelStateUtils.NumParties;
        // The division below rounds down. With 10 parties the limit is 3, so the view turns urgent
        // at 2 remaining; with 4 the limit is 1, and the other test makes it urgent at 1.
        var remaining = total - m_SettledCustomerEntityIds.Count;
        CountDownTimerUtils.UpdateAmountCountDownView(view, total, remaining);
        // Once all are seated, nothing is left to hurry for.
        if (remaining < 2 || remaining < total / 3)
            CountDownTimerUtils.UpdateCountDownMode(
                view, remaining > 0 ? CountDownUIMode.URGENT : CountDownUIMode.DEFAULT);
        // Parties that left unserved are settled too, so this can be set without the last one
        // having sat down.
        if (remaining == 0)
            m_Context.isLastCustomerSeated = true;
    }
}
