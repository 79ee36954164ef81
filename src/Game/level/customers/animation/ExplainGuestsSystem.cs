using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Lets guests say what table they need, and the cook explain what some guests do, when it begins. Before some of them are
/// seated, he warns of it, so that the player can choose when and where. Why one of them has stopped him is said by
/// <see cref="FreezeVenueHelperSystem"/>. What he says ends with its reason.
/// </summary>
public sealed class ExplainGuestsSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    internal const string OrdersUntilFull = "HelperOrdersUntilFull";

    /// <summary>Table whose guests order a drink with their meal.</summary>
    private const string WindowTable = "window_table";

    private const string SpoilsMood = "HelperSpoilsMoods", SlowsDown = "HelperSlowsDown", OrdersSoda = "HelperWindowTable";

    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Parties =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added(), GameMatcher.Destination2D.Removed());

    /// <summary>Guests in line speak when they stand still: on the way, their words would cover tables.</summary>
    protected override bool Filter(GameEntity entity) => CustomerUtils.GetCustomerState(entity) switch
    {
        CustomerState.WaitingInLine or CustomerState.ReadyToSwap or CustomerState.ReadyToTravel =>
            !entity.hasDestination2D,
        CustomerState.ThinkingAboutRequest or CustomerState.WaitingForRequest => true,
        _ => IsSatisfied(entity),
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (entities.Exists(IsSatisfied))
            EndRemarks();
        foreach (var party in entities)
        {
            if (IsSatisfied(party))
                continue;
            if (CustomerUtils.IsInLineState(party))
            {
                if (FindWarning(party) is { } warning)
                    HelperUtils.AddSpeechBubble(m_Context, warning, layoutAnimSuffix: HelperUtils.Staying);
                if (!CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel)
                    || CustomerStationUtils.DoGuestsSeatThemselves(m_Context))
                    continue;
                if (ColourMark.NeedsLargeTable(party))
                    SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerNeedLargeStation", party.id.value);
                else if (HasHalfMatch(party) && !GameState.Of<Remarks>().HaveColoursBeenExplained
                    && !TutorialManager.Instance.InTutorialMode)
                {
                    SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerEitherColor", party.id.value);
                    GameState.Of<Remarks>().HaveColoursBeenExplained = true;
                }
            }
            else if (FindRemark(party) is { } remark)
                // What they explain is visible much longer than it takes to read this.
                HelperUtils.AddSpeechBubble(m_Context, remark, layoutAnimSuffix: HelperUtils.Staying);
        }
    }

    /// <summary>Returns whether the party has been served or is leaving.</summary>
    private static bool IsSatisfied(GameEntity party) =>
        CustomerUtils.IsInProcessingState(party) || CustomerUtils.IsInLeavingState(party);

    private static bool IsAtWindow(GameEntity party) =>
        GameEntityLink.GetLinkedGameObject(StationUtils.FindParentStation(party)) is var table && table != null
        && table.Name == WindowTable;

    /// <summary>Returns whether a cloud spreads from this member of a party.</summary>
    internal static bool SpoilsMoods(GameEntity member) => member is
    {
        hasAreaOfEffectBoost: true,
        areaOfEffectBoost: { instant: false, boost.effects: [{ type: BoostEffect.Type.SetHappinessPercent }] },
    };

    private static bool IsSlowingDown(GameEntity party) =>
        CustomerPartyUtils.PartyEntityHasAbility(party, typeof(PimsySpeedMultiplierAbility));

    private void EndRemarks()
    {
        var present = Array.FindAll(m_Parties.GetEntities(), CustomerUtils.IsInActiveState);
        var seated = Array.FindAll(present, CustomerUtils.IsInSeatedState);
        // A guest who is eating needs no hurry.
        if (!Array.Exists(seated, party =>
            !CustomerUtils.IsInProcessingState(party) && GameNodeUtils.FoundAny(party, m_Context, SpoilsMoods)))
            HelperUtils.HideSpeechBubble(m_Context, SpoilsMood);
        if (!Array.Exists(present, IsSlowingDown))
            HelperUtils.HideSpeechBubble(m_Context, SlowsDown);
        if (!Array.Exists(seated, IsAtWindow))
            HelperUtils.HideSpeechBubble(m_Context, OrdersSoda);
        if (!Array.Exists(seated, static party => party.hasCoinMeterTarget))
            HelperUtils.HideSpeechBubble(m_Context, OrdersUntilFull);
    }

    /// <summary>Returns whether some table matches only one of these guests.</summary>
    private bool HasHalfMatch(GameEntity party)
    {
        if (party.isAutoOccupyAbility)
            return false;
        var colours = GameNodeUtils.FindAlloc(party, m_Context, ColorUtils.HasColor)
            .Select(static guest => guest.color.color).Distinct().ToArray();
        return colours.Length > 1 && Array.Exists(
            m_Context.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            table => table.hasColor && table.color.color != StationColor.kNone && colours.Contains(table.color.color));
    }

    private string? FindWarning(GameEntity party) =>
        !FreezeVenueHelperSystem.HasStopped(m_Context) && IsSlowingDown(party) ? SlowsDown : null;

    private string? FindRemark(GameEntity party)
    {
        if (CustomerUtils.HasCustomerState(party, CustomerState.ThinkingAboutRequest))
            // Why he has stopped matters more.
            return FreezeVenueHelperSystem.HasStopped(m_Context) ? null
                : IsAtWindow(party) ? OrdersSoda
                : IsSlowingDown(party) ? SlowsDown : null;
        // Her bar appears with her first order.
        if (party.hasCoinMeterTarget)
            return OrdersUntilFull;
        // Once is enough: she comes often.
        return !SpeechBubbleSystem.HasBeenSaid(SpoilsMood) && GameNodeUtils.FoundAny(party, m_Context, SpoilsMoods)
            ? SpoilsMood
            : null;
    }

    private sealed class Remarks
    {
        public bool HaveColoursBeenExplained { get; set; }
    }
}
