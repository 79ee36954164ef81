/*
 * Drives a planned ride step by step: the station state of the entrance holds the progress, and
 * the agent's WillExitNavGridConnector names both ends. VisitNavGridConnectorSystem starts a
 * countdown for entering; once it is removed, GoOn finds Requesting and calls SetOff, which starts
 * a second countdown for the ride. Once that is removed, GoOn finds Processing and calls ComeOut,
 * which puts the agent at the exit. A Vacant connector returns to WaitingForRequest when its own
 * countdown has gone.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lift ride: starts when the doors have closed and ends on the other floor.</summary>
public sealed class ExitNavGridConnectorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Distance behind everything visible, in units.</summary>
    public const float kHidingDepth = 100;

    /// <summary>Ends the ride at closing time, so that the passenger comes out at once.</summary>
    internal static void EndRide(GameEntity agent, GameContext context)
    {
        if (!agent.hasWillExitNavGridConnector)
            return;
        // A passenger who has only just entered needs two steps: departure and arrival.
        for (var step = 0; step < 2 && agent.hasWillExitNavGridConnector; step++)
            GoOn(agent, context);
        agent.isResumePathingAfterCountdown = false;
        // SetOff leaves a ride countdown on the agent which ComeOut does not remove. Once the ride
        // is over, clearing it starts no further step, because Filter finds no ride.
        if (agent.hasCountdown)
            agent.RemoveCountdown();
        if (agent.hasTimeRemaining)
            agent.RemoveTimeRemaining();
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed(), GameMatcher.PausePathing.Removed());

    /// <summary>
    /// A paused agent is held back even after its countdown has ended, which is why the trigger
    /// also listens for the removal of PausePathing. The second case is a lift whose passenger has
    /// come out.
    /// </summary>
    protected override bool Filter(GameEntity entity) => !entity.hasCountdown && (
        entity is { hasNavGridAgent: true, hasWillExitNavGridConnector: true } && !LevelPauseUtils.IsPathingPaused(entity)
        || entity.hasNavGridConnector && StationUtils.IsInState(entity, StationState.Vacant));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (entity.hasWillExitNavGridConnector)
                GoOn(entity, contexts.game);
            else
                StationUtils.ReplaceStationState(entity, StationState.WaitingForRequest);
        }
    }

    /// <summary>
    /// The shift is relative, so each hiding needs exactly one showing: a z of 2 becomes 102, then
    /// 2 again. The change of the entrance from Requesting to Processing keeps the two in turn.
    /// </summary>
    private static void Hide(GameEntity agent, bool isHidden)
    {
        var node = GameTransformUtils.GetEntitySceneTransform(agent);
        if (node != null)
            node.LocalPosition += new Vector3(0, 0, isHidden ? kHidingDepth : -kHidingDepth);
    }

    private static void ShowRide(GameEntity connector, bool isRiding)
    {
        if (!connector.hasNavGridConnector)
            return;
        var shown = connector.navGridConnector.travelingAnimObject;
        if (shown == null)
            return;
        shown.IsActive = isRiding;
        var player = isRiding ? shown.GetComponent<FlashAnimController>() : null;
        if (player != null)
            player.Play(connector.navGridConnector.travelingAnimName);
    }

    private static void GoOn(GameEntity agent, GameContext context)
    {
        var ride = agent.willExitNavGridConnector;
        // If a station is missing or the entrance has no state, nothing changes and the ride stays
        // pending.
        if (StationUtils.FindParentStation(ride.originEntity, context) is not { hasStationState: true } entrance
            || StationUtils.FindParentStation(ride.exitEntity, context) is not { } exit)
            return;
        if (StationUtils.IsInState(entrance, StationState.Requesting))
            SetOff(agent, ride.originEntity!, entrance, exit);
        else if (StationUtils.IsInState(entrance, StationState.Processing))
            ComeOut(agent, ride.originEntity!, entrance, exit);
    }

    /// <summary>Starts the ride. A lift without an upgrade level takes no time.</summary>
    private static void SetOff(GameEntity agent, GameEntity origin, GameEntity entrance, GameEntity exit)
    {
        StationUtils.ReplaceStationState(entrance, StationState.Processing);
        StationUtils.ReplaceStationState(exit, StationState.Processing, addIfMissing: true);
        var level = StationUtils.GetCurrentStationLevel(StationUtils.GetStation(entrance));
        // A missing level counts as 0, and 1000f keeps the fraction: 2500 ms give 2.5 seconds
        // before the multiplier.
        var seconds = (level?.processingTimeInMilliseconds ?? 0) / 1000f;
        agent.ReplaceCountdown(BriskoModeUtils.ApplyMultiplier(seconds, isSpeedMultiply: false));
        Hide(agent, isHidden: true);
        ShowRide(origin, isRiding: true);
        LevelPauseUtils.ResumePathing(agent);
    }

    private static void ComeOut(GameEntity agent, GameEntity origin, GameEntity entrance, GameEntity exit)
    {
        StationUtils.ReplaceStationState(entrance, StationState.WaitingForRequest);
        StationUtils.ReplaceStationState(exit, StationState.Vacant, addIfMissing: true);
        exit.ReplaceCountdown(exit.hasNavGridConnector ? exit.navGridConnector.exitAnimationDuration : 0);
        Hide(agent, isHidden: false);
        DestinationUtils.TeleportToDestination(agent, exit);
        EntityAnimatorUtils.SetAnimationLoop(agent, true);
        // From here on the agent fails Filter, so a later countdown cannot move it again. ShowRide
        // still works, because it gets the origin as a parameter.
        agent.RemoveWillExitNavGridConnector();
        ShowRide(origin, isRiding: false);
    }
}
