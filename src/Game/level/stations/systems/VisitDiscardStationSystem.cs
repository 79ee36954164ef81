using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Discards one of the visitor's supplies, preferably one that nobody has ordered, and of these something burnt.
/// Everything burnt goes at once. Orders that guests are still thinking about don't count: the player can't know them.
/// </summary>
public sealed class VisitDiscardStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float DiscardingSeconds = 0.5f;

    /// <summary>Said until the heroine has something else to do.</summary>
    private const string OneMore = "HelperOneMoreToDiscard";

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Ovens = contexts.game.GetGroup(GameMatcher.RuinStation);

    /// <summary>Returns whether the player can see that somebody waits for the supply.</summary>
    internal static bool IsWanted(int supplyId, GameContext context) => GetWaitingParties(supplyId, context).Any();

    /// <summary>Returns the id of the party for each open order of the supply that the player can see.</summary>
    internal static IEnumerable<long> GetWaitingParties(int supplyId, GameContext context)
    {
        foreach (var request in SupplyUtils.GetRequestGroup(context).GetEntities())
        {
            if (!DeliveryUtils.IsPendingSupplyRequest(request) || EntitySupplyUtils.GetSupplyId(request) != supplyId)
                continue;
            var table = GameNodeUtils.FindInParents(request, context, CustomerStationUtils.IsCustomerStation);
            var party = GameNodeUtils.FindFirst(table, context, CustomerUtils.IsInActiveState);
            if (party is null || CustomerUtils.IsWaitingForRequest(party))
                yield return party?.id.value ?? 0;
        }
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added(), GameMatcher.Route.Added());

    protected override bool Filter(GameEntity entity) => entity is { hasDiscardStation: true, hasVisited: true } || IsSentOn(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (entities.Exists(IsSentOn))
            HelperUtils.HideSpeechBubble(m_Context, OneMore);
        foreach (var bin in entities.FindAll(static entity => entity.hasDiscardStation))
        {
            if (Choose(bin) is [var first, ..] chosen)
            {
                var id = EntitySupplyUtils.GetSupplyId(first);
                foreach (var supply in chosen)
                    Discard(supply, bin);
                // Each visit takes one thing that is still good, but the player may have meant both.
                var visitor = StationUtils.GetVisitor(bin, m_Context);
                if (ContainerUtils.GetOccupants(visitor, m_Context)
                    .Any(held => held is not null && EntitySupplyUtils.GetSupplyId(held) == id)
                    && !IsWanted(id, m_Context) && !(visitor is not null && IsSentOn(visitor)))
                    HelperUtils.AddSpeechBubble(m_Context, OneMore);
            }
            else
                StationUtils.Deny(bin);
            bin.RemoveVisited();
        }
    }

    private static bool IsSentOn(GameEntity entity) => entity.isAttendant && DestinationUtils.GetHead(entity) is not null;

    private static bool Takes(GameEntity bin, Supply supply) =>
        supply is { isHelperOrder: false, isBindToCustomerStation: false }
        || bin.discardStation.allowedHelperSupplyIds.Contains(supply.id);

    /// <summary>
    /// Returns the id of the first party that waits for the supply, or the highest number. The order of the latest one may
    /// have appeared after the click.
    /// </summary>
    private static long GetFirstParty(int supplyId, GameContext context) =>
        GetWaitingParties(supplyId, context).DefaultIfEmpty(long.MaxValue).Min();

    private GameEntity[] Choose(GameEntity bin)
    {
        var carried = ContainerUtils.GetOccupants(StationUtils.GetVisitor(bin, m_Context), m_Context);
        var held = carried.OfType<GameEntity>().Where(SupplyUtils.HasConfig);
        GameEntity[] accepted =
        [
            .. held
                .Where(entity => Takes(bin, SupplyUtils.GetConfig(entity)!))
                .OrderByDescending(entity => GetFirstParty(EntitySupplyUtils.GetSupplyId(entity), m_Context))
                .ThenByDescending(entity => IsRuined(EntitySupplyUtils.GetSupplyId(entity))),
        ];
        if (accepted.Length == 0)
            HelperUtils.AddSpeechBubble(
                m_Context,
                held.Any() ? "HelperDontThrowAway"
                : carried.Any(static entity => entity is { hasRefillableSupply: true }) ? RefillableSupplyUtils.InHand
                : "HelperEmptyHands");
        var burnt = accepted.TakeWhile(entity => IsRuined(EntitySupplyUtils.GetSupplyId(entity))).ToArray();
        return burnt.Length > 0 ? burnt : accepted[..Math.Min(1, accepted.Length)];
    }

    private bool IsRuined(int supplyId) => Array.Exists(m_Ovens.GetEntities(), oven =>
        oven.ruinStation.ruinedSupplyId == supplyId
        || Array.Exists(oven.ruinStation.supplyToRuinedSupplyMap ?? [], pair => pair.ruinedSupplyId == supplyId));

    private void Discard(GameEntity supply, GameEntity bin)
    {
        ContainerUtils.Remove(supply, m_Context);
        supply.isDiscarded = true;
        ChainBonusUtils.Add(m_Context, ChainBonusState.None, null);
        if (bin.hasCountdown)
            return;
        AudioManager.Instance.PlaySound(bin.discardStation.discardSfx);
        bin.AddCountdown(DiscardingSeconds);
        StationUtils.PassThrough(bin, StationState.Processing, StationState.Vacant);
    }
}
