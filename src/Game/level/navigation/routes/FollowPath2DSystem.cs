/*
 * Advances the movers in m_PathingGroup whenever a DeltaTime above zero is set. Walk moves one of
 * them and reports whether it has reached its last point; it then either waits beside its stop or
 * goes into m_EntitiesFinishedPathing. After the loop, Arrive ends the path, notifies the
 * destination and takes the stop off the route. The list outlives Execute, because Cleanup still
 * needs it to remove the motion of these movers.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves all characters along their paths by one step, and notifies destinations of arrivals.</summary>
public sealed class FollowPath2DSystem(Contexts contexts)
    : ObservableReactiveSystem<InputEntity>(contexts.input), ICleanupSystem
{
    /// <summary>
    /// Segments up to this length set no direction, which avoids a division by zero. A step that
    /// falls short of a point by no more than this still reaches it.
    /// </summary>
    private const float Tolerance = 0.00001f;

    /// <summary>
    /// Movers with one of the excluded components are not moved here, and their path and index stay
    /// as they are for a later step.
    /// </summary>
    private readonly Group<GameEntity> m_PathingGroup = contexts.game.GetGroup(GameMatcher
        .AllOf(GameMatcher.Transform, GameMatcher.Path2D, GameMatcher.PathFollowSpeed)
        .NoneOf(
            GameMatcher.PausePathing, GameMatcher.ResumePathingAfterCountdown, GameMatcher.WillExitNavGridConnector));

    private readonly List<GameEntity> m_EntitiesFinishedPathing = [];

    /// <summary>Returns units per second.</summary>
    public static float GetSpeed(GameEntity mover) =>
        mover.pathFollowSpeed.speed * (mover.hasPathSpeedMultiplier ? mover.pathSpeedMultiplier.mult : 1);

    /// <summary>
    /// Clears the movement of finished paths at the end of the frame, after other systems have seen the last step.
    /// </summary>
    public void Cleanup()
    {
        foreach (var mover in m_EntitiesFinishedPathing)
        {
            if (mover.hasPath2DMotion)
                mover.RemovePath2DMotion();
        }
        m_EntitiesFinishedPathing.Clear();
    }

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) => entity is { hasDeltaTime: true, deltaTime.value: > 0 };

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var mover in m_PathingGroup.GetEntities())
        {
            // A waiting mover is left out of the list, so it is neither dequeued nor stripped of
            // its motion by Cleanup.
            if (Walk(mover, GetSpeed(mover) * contexts.input.deltaTime.value) && !WaitsForStop(mover))
                m_EntitiesFinishedPathing.Add(mover);
        }
        foreach (var mover in m_EntitiesFinishedPathing)
            Arrive(mover);
    }

    /// <returns>Whether the character has reached the end.</returns>
    private static bool Walk(GameEntity mover, float step)
    {
        var points = mover.path2D.waypoints;
        // A missing index counts as 0, and one beyond the path is cut to the last point. An empty
        // path also gives 0, so the loop is skipped and the mover counts as arrived.
        var index = Math.Max(Math.Min(mover.hasPath2DIndex ? mover.path2DIndex.index : 0, points.Length - 1), 0);
        var start = mover.transform.position.Position2d;
        var place = start;
        while (step > 0 && index < points.Length)
        {
            var way = points[index] - place;
            var length = way.Length();
            if (length > Tolerance)
                mover.ReplaceDirection2D(way / length);
            // With a step of 5 and points 3 and 4 units further along, the first turn reaches the
            // first point and leaves 2. The second covers 2 of the 4 units and leaves -2, which
            // ends the loop.
            place = length > step + Tolerance ? place + way * (step / length) : points[index++];
            step -= length;
        }

        // The second argument is true only while the mover has no motion yet, as in the first step
        // after Cleanup has removed it.
        mover.ReplacePath2DMotion(place - start, !mover.hasPath2DMotion);
        GameTransformUtils.SetEntityPosition2d(mover, place);
        if (index < points.Length)
            mover.ReplacePath2DIndex(index);
        return index >= points.Length;
    }

    /// <summary>
    /// Lets the heroine wait beside a stop that is not ready yet. Meanwhile she does what follows on her route, unless that
    /// needs what she is waiting for.
    /// </summary>
    private bool WaitsForStop(GameEntity mover)
    {
        // Anything but a number of seconds above zero means that there is nothing to wait for, and
        // the arrival goes ahead.
        if (!mover.isAttendant || !mover.hasDestination2D
            || contexts.game.GetEntityWithId(mover.destination2D.entityId) is not { } stop
            || EarlyTapUtils.GetSecondsUntilReady(mover, stop, contexts.game) is not (> 0 and var seconds))
            return false;
        if (EarlyTapUtils.IsLong(seconds) && DestinationUtils.PeekSecond(mover, contexts.game) is { } next
            && EarlyTapUtils.IsUseful(mover, next, contexts.game)
            && !EarlyTapUtils.IsAwaitedAt(next, mover, stop, contexts.game))
            DestinationUtils.PostponeFirst(mover);
        else
            mover.ReplaceDirection2D(Vector2.Zero);
        // Also true after a postponement. Otherwise Arrive would find no destination to visit, but
        // would still dequeue the new first stop.
        return true;
    }

    private void Arrive(GameEntity mover)
    {
        DestinationUtils.RemovePath(mover);
        if (mover.hasDestination2D)
        {
            var destinationId = mover.destination2D.entityId;
            // Removed before the notification, whose receiver may set a new destination.
            mover.RemoveDestination2D();
            Visit(mover, destinationId);
            // The current stop is still in the queue here, so a count of 1 means that it is the
            // last. With 2 stops, the callback is kept for a later arrival.
            if (mover.hasPathFollowComplete && !(mover.hasRoute && mover.route.destinationInfos.Count > 1))
            {
                var callback = mover.pathFollowComplete.onCompleteCallback;
                mover.RemovePathFollowComplete();
                InvokeUtils.ProtectedInvoke(callback, destinationId);
            }
        }
        // Comes last because the check above counts this stop. If others remain, the replaced
        // route makes FollowDestinationQueueSystem choose the next target.
        DestinationUtils.DequeueDestinationEntityFromQueue(mover, contexts.game);
    }

    private void Visit(GameEntity mover, int destinationId)
    {
        // A destination that no longer exists is not notified, but Arrive still finishes and
        // dequeues the stop.
        if (contexts.game.GetEntityWithId(destinationId) is not { } destination)
            return;
        // She comes a moment too early for the pay.
        if (mover.isAttendant && destination.hasCustomerStation && EarlyTapUtils.IsAboutToPay(destination, contexts.game)
            && !CustomerStationUtils.IsDoubleClick(destination))
            EarlyTapUtils.Keep(destination);
        destination.ReplaceVisited(mover.id.value);
        if (GameEntityLink.HasViewObject(destination))
            TutorialManager.Instance.PerformTutorialAction(
                TutorialActionType.VisitedEntity, destination.view.gameObject!.Name);
    }
}
