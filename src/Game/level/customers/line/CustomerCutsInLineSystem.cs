using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Moves a party that cuts in line forward by one place each time it has stopped. It announces that it will take the first
/// place, so that a tap always seats the party that the player sees in front, and lets that party go first if a table that was
/// tapped for it is not free yet.
/// </summary>
public sealed class CustomerCutsInLineSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Target of parties that change places. Others walk to the entity of a place.</summary>
    private const int OtherParty = 0;

    /// <summary>Seconds from the announcement until the party takes the first place.</summary>
    private const float SecondsToNotice = 1.6f;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Clusters = contexts.game.GetGroup(GameMatcher.CustomerWaitStationsCluster);
    private readonly Group<GameEntity> m_EarlyTaps = contexts.game.GetGroup(GameMatcher.EarlyTap);

    /// <summary>Parties that have announced themselves, by the countdown until they go.</summary>
    private readonly Dictionary<GameEntity, GameEntity> m_Announced = [];

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed(), GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        CanPass(entity) || (!entity.hasCountdown && m_Announced.ContainsKey(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Clusters.First is not { } cluster)
            return;
        var positions = GameNodeUtils.FindAlloc(cluster, m_Context, CustomerUtils.IsCustomerWaitStation);
        foreach (var entity in entities)
        {
            var isAnnounced = m_Announced.Remove(entity, out var announced);
            if (isAnnounced)
                entity.Destroy();
            var cutter = announced ?? entity;
            if (!CanPass(cutter))
                continue;
            var place =
                positions.IndexOf(GameNodeUtils.FindInParents(cutter, m_Context, CustomerUtils.IsCustomerWaitStation)!);
            if (place >= 1 && GameNodeUtils.FindFirst(positions[place - 1], m_Context, CustomerUtils.IsInActiveState)
                is { isCutsInLine: false } ahead)
            {
                if (place > 1 || isAnnounced && m_EarlyTaps.Count == 0)
                    Swap(cutter, ahead, positions[place], positions[place - 1]);
                else if (isAnnounced)
                    Await(cutter);
                else if (!m_Announced.ContainsValue(cutter))
                    Announce(cutter);
            }
        }
    }

    private static bool CanPass(GameEntity entity) =>
        entity is { isEnabled: true, isCutsInLine: true, hasCustomerParty: true, hasDestination2D: false }
        && CustomerUtils.IsInLineState(entity) && entity.customerState.state != CustomerState.ReadyToTravel;

    private void Announce(GameEntity cutter)
    {
        SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerCutsInLine", cutter.id.value);
        Await(cutter);
    }

    private void Await(GameEntity cutter)
    {
        var timer = m_Context.CreateEntity();
        timer.AddCountdown(SecondsToNotice);
        m_Announced.Add(timer, cutter);
    }

    private void Swap(GameEntity cutter, GameEntity ahead, GameEntity position, GameEntity positionAhead)
    {
        GameNodeUtils.Swap(cutter, ahead, m_Context);
        cutter.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(positionAhead));
        ahead.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(position));
    }
}
