using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves a party that cuts in line forward by one place each time it has stopped.</summary>
public sealed class CustomerCutsInLineSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Target of parties that change places. Others walk to the entity of a place.</summary>
    private const int OtherParty = 0;

    /// <summary>Seconds from the start of an overtaking until taps are meant for the party that is first now.</summary>
    private const float SecondsToNotice = 0.7f;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Clusters = contexts.game.GetGroup(GameMatcher.CustomerWaitStationsCluster);

    /// <summary>Returns whether the player may still aim at this party, which has just lost the first place.</summary>
    public static bool HasJustBeenPassed(GameEntity party) => GameState.Of<Overtaking>() is var last
        && last.PassedId == party.id.value && Runtime.Clock.GameTime < last.Time + SecondsToNotice;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { isCutsInLine: true, hasCustomerParty: true, hasDestination2D: false }
        && CustomerUtils.IsInLineState(entity) && entity.customerState.state != CustomerState.ReadyToTravel;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Clusters.First is not { } cluster)
            return;
        var positions = GameNodeUtils.FindAlloc(cluster, m_Context, CustomerUtils.IsCustomerWaitStation);
        foreach (var cutter in entities)
        {
            var place =
                positions.IndexOf(GameNodeUtils.FindInParents(cutter, m_Context, CustomerUtils.IsCustomerWaitStation)!);
            if (place >= 1)
                TrySwap(cutter, positions[place], positions[place - 1]);
        }
    }

    private void TrySwap(GameEntity cutter, GameEntity position, GameEntity positionAhead)
    {
        if (GameNodeUtils.FindFirst(positionAhead, m_Context, CustomerUtils.IsInActiveState)
            is not { isCutsInLine: false } ahead)
            return;
        GameNodeUtils.Swap(cutter, ahead, m_Context);
        cutter.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(positionAhead));
        ahead.ReplaceDestination2D(OtherParty, GameTransformUtils.GetWorldPosition2d(position));
        SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerCutsInLine", cutter.id.value);
        (GameState.Of<Overtaking>().PassedId, GameState.Of<Overtaking>().Time) = (ahead.id.value, Runtime.Clock.GameTime);
    }

    private sealed class Overtaking
    {
        public int PassedId { get; set; }

        public double Time { get; set; }
    }
}
