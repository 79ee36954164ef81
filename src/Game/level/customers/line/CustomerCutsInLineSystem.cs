using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Moves a party that cuts in line forward by one place each time it has stopped. It passes only parties for whom there is no
/// table, since a tap on a table is meant for them, and announces that it will take the first place, so that a tap always
/// seats the party that the player sees in front.
/// </summary>
public sealed class CustomerCutsInLineSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Target of parties that change places. Others walk to the entity of a place.</summary>
    private const int OtherParty = 0;

    private const string Announcement = "CustomerPassesOthers";

    /// <summary>Seconds from the announcement until the party takes the first place.</summary>
    private const float SecondsToNotice = 1.6f;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Clusters = contexts.game.GetGroup(GameMatcher.CustomerWaitStationsCluster);
    private readonly Group<GameEntity> m_EarlyTaps = contexts.game.GetGroup(GameMatcher.EarlyTap);

    /// <summary>Parties that will try to pass, and whether they have said so, by the countdown until then.</summary>
    private readonly Dictionary<GameEntity, (GameEntity Party, bool IsAnnounced)> m_Waiting = [];

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed(), GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        CanPass(entity) || (!entity.hasCountdown && m_Waiting.ContainsKey(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Clusters.First is not { } cluster)
            return;
        var positions = GameNodeUtils.FindAlloc(cluster, m_Context, CustomerUtils.IsCustomerWaitStation);
        foreach (var entity in entities)
        {
            var isOver = m_Waiting.Remove(entity, out var waiting);
            if (isOver)
                entity.Destroy();
            var cutter = waiting.Party ?? entity;
            if (!CanPass(cutter) || m_Waiting.Values.Any(other => other.Party == cutter))
                continue;
            var place =
                positions.IndexOf(GameNodeUtils.FindInParents(cutter, m_Context, CustomerUtils.IsCustomerWaitStation)!);
            if (place < 1 || GameNodeUtils.FindFirst(positions[place - 1], m_Context, CustomerUtils.IsInActiveState)
                is not { isCutsInLine: false } ahead)
                continue;
            if (TableChoice.WillFindTable(ahead) || (place == 1 && m_EarlyTaps.Count > 0))
            {
                if (waiting.IsAnnounced)
                    SpeechBubbleUtils.Hide(m_Context, ReactionType.Customer, cutter.id.value, Announcement);
                Await(cutter, isAnnounced: false);
            }
            else if (place > 1 || waiting.IsAnnounced)
                Swap(cutter, ahead, positions[place], positions[place - 1]);
            else
                Announce(cutter);
        }
    }

    private static bool CanPass(GameEntity entity) =>
        entity is { isEnabled: true, isCutsInLine: true, hasCustomerParty: true, hasDestination2D: false }
        && CustomerUtils.IsInLineState(entity) && entity.customerState.state != CustomerState.ReadyToTravel;

    private void Announce(GameEntity cutter)
    {
        SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, Announcement, cutter.id.value);
        Await(cutter, isAnnounced: true);
    }

    private void Await(GameEntity cutter, bool isAnnounced)
    {
        var timer = m_Context.CreateEntity();
        timer.AddCountdown(SecondsToNotice);
        m_Waiting.Add(timer, (cutter, isAnnounced));
    }

    private void Swap(GameEntity cutter, GameEntity ahead, GameEntity position, GameEntity positionAhead)
    {
        GameNodeUtils.Swap(cutter, ahead, m_Context);
        cutter.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(positionAhead));
        ahead.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(position));
    }
}
