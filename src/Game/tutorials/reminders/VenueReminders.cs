/*
 * Helps a player who is stuck during a shift in two separate ways. Update measures the time
 * without taps and, when it is long enough, tries five reminders until one finds something to say.
 * OnHandsFull counts quick taps with full hands and then sends the player to the bin with a spoken
 * hint and an arrow, which Update removes after two seconds. Both ways share the lookup of tables
 * and carried orders. The constructor already subscribes to the events, so an instance has to be
 * ended with Destroy.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Shows the next possible action in a shift after a while without taps. A player who keeps tapping with full hands is
/// shown the bin.
/// </summary>
public sealed class VenueReminders : Reminders
{
    private const float IdleTime = 10;

    /// <summary>Seconds added to the idle time after each reminder.</summary>
    private const float ExtraIdleTime = 3;

    /// <summary>Seconds before closing time in which no new reminder starts.</summary>
    private const float ClosingTime = 5;

    // Longest pause between taps with full hands that count as one series.
    private const float MaxPause = 1.5f;
    private const int TapsOfBurst = 3;

    private const float SecondsOfArrow = 2;
    private const float Never = -1;

    private readonly Group<GameEntity> m_AvatarGroup;
    private readonly Group<GameEntity> m_CustomerGroup;
    private float m_PlayerIdleTime;
    private float m_AdditionalIdleTime;
    private float m_LastHandsFullTime = Never;
    private int m_HandsFullCounter;

    /// <summary>True when a shift was already running at the last update.</summary>
    private bool m_PrevInVenue;

    /// <summary>
    /// Set as soon as an arrow is requested, so it also keeps a second one from being made while
    /// the first is still loading.
    /// </summary>
    private ReminderArrow? m_DiscardStationReminderArrow;

    public VenueReminders()
    {
        m_AvatarGroup = m_GameContext.GetGroup(GameMatcher.PlayerAvatar);
        m_CustomerGroup = m_GameContext.GetGroup(GameMatcher.CustomerState);
        GameEventManager.AddObserver<OnTapEvent>(OnAnyTap);
        GameEventManager.AddObserver<OnHandsFullEvent>(OnHandsFull);
    }

    private IEnumerable<GameEntity> Tables => TutorialStations.Find(m_GameContext);

    private IEnumerable<GameEntity> TakenTables =>
        Tables.Where(table => !CustomerStationUtils.IsOccupiable(table, m_GameContext));

    public override void Update()
    {
        if (!SceneManager.Instance.GameplayInProgress)
            return;
        if (!m_PrevInVenue)
        {
            m_PrevInVenue = true;
            (m_PlayerIdleTime, m_AdditionalIdleTime) = (0, 0);
        }
        // Pauses and tutorials stop the count without clearing it, so it goes on from the same
        // value afterwards unless something resets it.
        if (!m_GameContext.isPaused && !m_InputContext.isPaused && !TutorialManager.Instance.InTutorialMode)
            m_PlayerIdleTime += Runtime.Clock.FrameTime;
        if (m_PlayerIdleTime >= IdleTime + m_AdditionalIdleTime)
        {
            // The first reminder that applies ends the chain, so the order is the priority. The
            // bring-order hint comes last and is reached only when no waiting party could be
            // served from the heroine's hands.
            var hasReminded = TryToDoTapStationReminder() || TryToDoServeMeReminder() || TryToDoTakeOrderReminder()
                || TryToDoCleanRoomReminder() || TryToDoBringOrderReminder();
            // The extra time does not add up: 10 s before the first reminder, 13 s after one has
            // been given, and 10 s again after a round in which nothing applied.
            m_AdditionalIdleTime = hasReminded ? ExtraIdleTime : 0;
            IdleReset();
        }
        UpdateReminderArrow();
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnTapEvent>(OnAnyTap);
        GameEventManager.RemoveObserver<OnHandsFullEvent>(OnHandsFull);
        ClearActiveReminderArrow();
    }

    /// <summary>
    /// Also called when a guest becomes ready to travel. It leaves m_AdditionalIdleTime alone, so
    /// after a reminder the next wait is 13 s even if the player taps in between.
    /// </summary>
    public void IdleReset() => m_PlayerIdleTime = 0;

    private static void Say(GameContext game, ReactionType who, string reaction, int speakerId) =>
        SpeechBubbleUtils.Add(game, who, reaction, speakerId);

    private void OnAnyTap(GameEvent gameEvent) => IdleReset();

    /// <summary>Suggests tapping a station while guests wait in line and all tables are free.</summary>
    private bool TryToDoTapStationReminder()
    {
        if (!Array.Exists(m_CustomerGroup.GetEntities(), static guest => guest.customerState.state
                is CustomerState.WaitingInLine or CustomerState.ReadyToTravel or CustomerState.ReadyToSwap))
            return false;
        if (TakenTables.Any() || CustomerStationUtils.DoGuestsSeatThemselves(m_GameContext))
            return false;
        Say(m_GameContext, ReactionType.Helper, "IdleReminderTapOnStation", SpeechBubbleUtils.kAnySpeaker);
        return true;
    }

    /// <summary>Makes all guests whose dish the heroine carries speak up.</summary>
    private bool TryToDoServeMeReminder()
    {
        var hasMatch = false;
        // TakenTables is evaluated lazily; the array settles which tables count before the first
        // party speaks.
        foreach (var table in TakenTables.ToArray())
        {
            if (FindParty(table, CustomerState.WaitingForRequest) is not { } party || !CarriesOrderOf(table))
                continue;
            hasMatch = true;
            Say(m_GameContext, ReactionType.Customer, "IdleReminderServeMe", party.id.value);
        }
        return hasMatch;
    }

    /// <summary>Makes the first guest who is ready to order speak up.</summary>
    private bool TryToDoTakeOrderReminder()
    {
        // Holds back this reminder alone, and only in levels that end by time. With 4.9 s left it
        // stays silent, with exactly 5 s it may still speak, and without a countdown it is not
        // held back.
        if (EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel)
                == Level.EndConditionType.seconds
            && m_GameContext.levelTimeCountDownEntity is { hasTimeRemaining: true, timeRemaining.time: < ClosingTime })
            return false;
        var party = TakenTables.Select(table => FindParty(table, CustomerState.Requesting))
            .FirstOrDefault(static party => party is not null);
        if (party is null)
            return false;
        Say(m_GameContext, ReactionType.Customer, "IdleReminderTakeOrder", party.id.value);
        return true;
    }

    /// <summary>Suggests cleaning a room that guests have left untidy.</summary>
    private bool TryToDoCleanRoomReminder()
    {
        if (!Tables.Any(static room => StationUtils.IsInState(room, StationState.WaitingForRequest)))
            return false;
        Say(m_GameContext, ReactionType.Helper, "IdleReminderCleanRoom", SpeechBubbleUtils.kAnySpeaker);
        return true;
    }

    /// <summary>Names what the first guests who have ordered are waiting for.</summary>
    private bool TryToDoBringOrderReminder() => TakenTables.ToArray().Any(table =>
        FindParty(table, CustomerState.WaitingForRequest) is not null
        && CustomerStationUtils.TryToNameOrder(table, m_GameContext));

    /// <summary>
    /// Looks at only the first party found at the table. Null means that there is none or that it
    /// is in another state, so callers cover both with one test.
    /// </summary>
    private GameEntity? FindParty(GameEntity table, CustomerState state) =>
        GameNodeUtils.FindFirst(table, m_GameContext, CustomerPartyUtils.HasCustomerParty) is { } party
        && CustomerUtils.HasCustomerState(party, state)
            ? party
            : null;

    private bool CarriesOrderOf(GameEntity table) => m_AvatarGroup.First is { } heroine
        && CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(heroine, table, m_GameContext);

    /// <summary>Counts taps with full hands. Three in quick succession trigger the reminder.</summary>
    private void OnHandsFull(GameEvent gameEvent)
    {
        var now = (float)Runtime.Clock.GameTime;
        // The first tap of a series is measured against itself, so its pause is 0 and it counts.
        // Taps at 20, 21 and 22.2 s count 1, 2 and 3, and the last one triggers the reminder.
        if (m_LastHandsFullTime < 0)
            m_LastHandsFullTime = now;
        if (now - m_LastHandsFullTime > MaxPause)
        {
            m_HandsFullCounter = 0;
        }
        else if (++m_HandsFullCounter >= TapsOfBurst)
        {
            TryToDoHandsFullReminder();
            (m_HandsFullCounter, m_LastHandsFullTime) = (0, Never);
            // Returning here keeps Never in place, which the assignment below would overwrite. The
            // series is closed even if the reminder has decided to stay silent.
            return;
        }
        m_LastHandsFullTime = now;
    }

    /// <summary>Points at the bin, unless a guest can be served or the dishes cannot be thrown away.</summary>
    private void TryToDoHandsFullReminder()
    {
        // TrueForAll is also true for an empty list, so empty hands end here too. A single dish
        // that is not a helper order is enough to go on.
        if (TutorialManager.Instance.InTutorialMode || m_AvatarGroup.First is not { } heroine
            || Tables.Any(CarriesOrderOf)
            || GameNodeUtils.FindAlloc(heroine, m_GameContext, DeliveryUtils.HasSupply)
                .TrueForAll(static held => held.supply.config is { isHelperOrder: true }))
            return;
        // Only the first station with a linked object gets the arrow, since later calls return
        // once the field is set. The hint is spoken even if no arrow is made.
        foreach (var station in m_GameContext.GetGroup(GameMatcher.DiscardStation).GetEntities())
            CreateReminderArrowForGameObject(GameEntityLink.GetLinkedGameObject(station));
        Say(m_GameContext, ReactionType.Helper, "HandsFullReminderDiscardItem", SpeechBubbleUtils.kAnySpeaker);
    }

    private void CreateReminderArrowForGameObject(SceneObject? target)
    {
        if (target == null || m_DiscardStationReminderArrow is not null)
            return;
        var reminder = m_DiscardStationReminderArrow = new ReminderArrow();
        var arrowParams = new Dictionary<string, string>
        {
            [PlaceArrowAtEntityTutorialStepSystem.ArrowEntityParam] = target.Name,
            [PlaceArrowAtEntityTutorialStepSystem.ArrowOrientationParam] = nameof(TutorialArrow.Orientation.Top),
            [PlaceArrowAtEntityTutorialStepSystem.ArrowScaleParam] = ".3,.3",
            [PlaceArrowAtEntityTutorialStepSystem.ArrowPositionOffsetParam] = "0,.4",
        };
        TutorialManager.Instance.LoadCanvas(() => TutorialArrow.CreateArrow(arrowParams, made =>
        {
            // The field may have been cleared, or hold a newer request, by the time the canvas has
            // loaded. An arrow that arrives too late would have no owner to remove it, so it is
            // destroyed here.
            if (m_DiscardStationReminderArrow == reminder)
                reminder.arrowObj = made;
            else if (made != null)
                made.Destroy();
        }));
    }

    private void UpdateReminderArrow()
    {
        if (m_DiscardStationReminderArrow is not { } reminder)
            return;
        // The time runs from the request, not from the arrow's appearance: if loading takes 0.5 s,
        // the arrow is visible for about 1.5 s.
        reminder.currentTime += Runtime.Clock.FrameTime;
        if (reminder.currentTime >= SecondsOfArrow)
            ClearActiveReminderArrow();
    }

    /// <summary>Removes the arrow. The canvas stays if a tutorial has started since.</summary>
    private void ClearActiveReminderArrow()
    {
        if (m_DiscardStationReminderArrow is not { } reminder)
            return;
        if (reminder.arrowObj != null)
            reminder.arrowObj.Destroy();
        m_DiscardStationReminderArrow = null;
        if (!TutorialManager.Instance.InTutorialMode)
            TutorialManager.Instance.RemoveCanvas();
    }

    private sealed class ReminderArrow
    {
        /// <summary>Null while loading.</summary>
        public SceneObject? arrowObj;

        public float currentTime;
    }
}
