using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Closing time in the venue: work stops, guests pay and leave, and the heroine reacts to the result and walks to her
/// place. Uses real time, which continues during a pause.
/// </summary>
public sealed class LevelOutroVenueController(GameContext context)
{
    private const float SecondsUntilReaction = 0.5f;

    /// <summary>Maximum seconds for the heroine's reaction and walk. The level then ends in any case.</summary>
    private const float HeroineTimeout = 1.5f;

    /// <summary>Seconds in which taps are still meant for the tables.</summary>
    private const float SecondsWithoutSkipping = 0.5f;

    /// <summary>Seconds after the last guest's countdown, for collecting the tip.</summary>
    private const float SecondsAfterGuests = 3;

    private const float Hurry = 1.2f;

    private readonly Group<GameEntity> m_AttendentGroup = context.GetGroup(GameMatcher.Attendant);

    private readonly Group<GameEntity> m_CustomerGroup =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    private readonly List<DelayedCallback> m_Waits = [];

    /// <summary>Ends the wait for the heroine. Null before a tap may do so, and after closing time.</summary>
    private Action? m_Skip;

    /// <summary>Returns the longest time, in milliseconds, that any guest still needs to eat or leave.</summary>
    public static float GetPendingCustomerTimeDelay(IEnumerable<GameEntity> customers) => 1000 * customers
        .Where(static party => party.hasTimeRemaining || party.hasCountdown)
        .Where(static party => CustomerUtils.IsInProcessingState(party) || CustomerUtils.IsInLeavingState(party))
        .Select(CountdownSystem.GetTimeRemaining)
        .DefaultIfEmpty()
        .Max();

    /// <param name="onOutroFinishedCallback">Called once, when both the guests and the heroine are done.</param>
    public void StartOutro(bool didQuitLevel, Action onPimsyOutroStartedCallback, Action onOutroFinishedCallback)
    {
        Cancel();
        StopWork();
        HideBubblesAndMarks();
        UnpauseVenueAnimations();
        SendGuestsHome();
        StopAttendant();
        PlayClosingEffects();

        var (areGuestsDone, isHeroineDone) = (false, false);
        var delay = MathF.Floor(GetPendingCustomerTimeDelay(m_CustomerGroup.GetEntities()));
        // Guests who walk out have already paid, and are outside before the heroine has reached her place.
        if (delay < 1 || CustomerFigureMotion.AreAllGoingHome)
            areGuestsDone = true;
        else
            After(delay / 1000 + SecondsAfterGuests, () => Finish(ref areGuestsDone));
        After(SecondsUntilReaction, () =>
        {
            onPimsyOutroStartedCallback();
            After(HeroineTimeout, () => Finish(ref isHeroineDone));
            DoVenuePimsyOutroSequence(didQuitLevel, () => Finish(ref isHeroineDone));
        });
        After(SecondsWithoutSkipping, () => m_Skip = () => Finish(ref isHeroineDone));

        void Finish(ref bool isPartDone)
        {
            if (isPartDone)
                return;
            isPartDone = true;
            if (!areGuestsDone || !isHeroineDone)
                return;
            Cancel();
            // The venue stops, and she would walk on the spot.
            StopAttendant();
            onOutroFinishedCallback();
        }
    }

    /// <summary>Ends closing time as soon as the guests are done.</summary>
    public void Skip() => m_Skip?.Invoke();

    public void PauseAttendantPathing()
    {
        if (m_AttendentGroup.First is { } heroine)
            LevelPauseUtils.PausePathing(heroine);
    }

    public void ResumeAttendantPathing()
    {
        if (m_AttendentGroup.First is { } heroine)
            LevelPauseUtils.ResumePathing(heroine);
    }

    public void PauseVenueAnimations() => SetTimeScale(0);

    public void UnpauseVenueAnimations() => SetTimeScale(1);

    /// <summary>Hides the heroine, since the outro scene has its own. Called when that covers the venue.</summary>
    public void DismissAttendant()
    {
        var heroine = GameEntityLink.GetLinkedGameObject(m_AttendentGroup.First);
        if (heroine != null)
            heroine.IsActive = false;
    }

    public void Cancel()
    {
        foreach (var wait in m_Waits)
            DelayedCallbackExecutor.Instance.Cancel(wait);
        m_Waits.Clear();
        m_Skip = null;
    }

    private void SetTimeScale(float timeScale)
    {
        var helper = context.GetGroup(GameMatcher.VenueHelper).First;
        var people = m_CustomerGroup.GetEntities()
            .SelectMany(customer => GameNodeUtils.FindAlloc(customer, context, static part => part.hasSkeleton))
            .Append(m_AttendentGroup.First)
            .Where(static figure => figure is { hasSkeleton: true })
            .Select(static figure => figure!.skeleton.animation);
        var cook = GameEntityLink.GetLinkedGameObject(helper);
        foreach (var animation in people.Append(cook == null ? null : cook.FindBelow<SkeletonAnimation>()))
            SkeletonUtils.SetTimeScale(animation, timeScale);
    }

    private void StopWork()
    {
        // Advice for the shift would hang before the sign that it is over.
        foreach (var banner in InGameNotificationUtils.GetCurrentNotificationsWithoutSpawnLocation())
            EntityAssetPoolerUtils.Remove(banner);
        var walking = GameMatcher.AllOf(GameMatcher.Transform, GameMatcher.Path2D, GameMatcher.PathFollowSpeed)
            .NoneOf(GameMatcher.PausePathing, GameMatcher.Attendant);
        foreach (var walker in context.GetGroup(walking).GetEntities())
            LevelPauseUtils.PausePathing(walker);
        var counted = GameMatcher.AllOf(GameMatcher.TicketRequest, GameMatcher.Quantity);
        foreach (var ticket in context.GetGroup(counted).GetEntities())
            ticket.ReplaceQuantity(0);
        foreach (var queue in context.GetGroup(GameMatcher.TicketsReadyToProcess).GetEntities())
            queue.isTicketsReadyToProcess = false;
        ClearVenueHelperProcessSystem.ClearProcess(
            context.GetGroup(GameMatcher.VenueHelperProcess).First, context);
        // Keep the clock at the time when the shift ended.
        foreach (var clock in context.GetGroup(GameMatcher.LevelTimerStarted).GetEntities())
            clock.isFrozen = true;
        if (context.levelTimeCountDownEntity is { } shownClock)
            shownClock.isFrozen = true;
    }

    private void SendGuestsHome()
    {
        CustomerUtils.DropLootAndLeave(m_CustomerGroup.GetEntities(), context);
        if (!CustomerFigureMotion.AreAllGoingHome)
            return;
        foreach (var party in m_CustomerGroup.GetEntities().Where(CustomerUtils.IsInLeavingState))
            party.ReplaceCountdown(CustomerFigureMotion.kGoingHomeSeconds);
    }

    private static void PlayClosingEffects()
    {
        Runtime.Scenes.FindAll<LevelOutroActionFrenzyMeter>().ForEach(static meter => meter.OnLevelEnd());
        Runtime.Scenes.FindAll<LevelOutroActionStations>().ForEach(static station => station.OnLevelEnd());
    }

    private void HideBubblesAndMarks()
    {
        var shown = GameMatcher.AnyOf(
            GameMatcher.CheckedCountInQueueUI, GameMatcher.CustomerRequestLayoutList,
            GameMatcher.CustomerPlacementBonus);
        foreach (var entity in context.GetGroup(shown).GetEntities())
            GameObjectUtils.LazySetActive(GameEntityLink.GetLinkedGameObject(entity), false);
    }

    private void StopAttendant()
    {
        if (m_AttendentGroup.First is not { } heroine)
            return;
        ExitNavGridConnectorSystem.EndRide(heroine, context);
        DestinationUtils.Remove(heroine);
        LevelPauseUtils.PausePathing(heroine);
    }

    private void DoVenuePimsyOutroSequence(bool didQuitLevel, Action onCompleteCallback)
    {
        if (m_AttendentGroup.First is not { } heroine)
        {
            onCompleteCallback();
            return;
        }
        foreach (var dish in GameNodeUtils.FindAlloc(heroine, context, DeliveryUtils.HasSupplyOrRefill))
            DeliveryUtils.Remove(dish, context);
        // Her hands are free one frame later.
        After(0, () => React(heroine, didQuitLevel, () =>
        {
            if (m_Skip is not null)
                GoToOutroWaypoint(heroine, onCompleteCallback);
        }));
    }

    private static void React(GameEntity heroine, bool didQuitLevel, Action then)
    {
        heroine.isAnimatorLock = true;
        var skeleton = heroine.hasSkeleton ? heroine.skeleton.animation : null;
        var outro = LevelOutroController.Instance;
        var reaction = LevelOutroController.GetVenuePimsyAnimNameForPimsyState(
            didQuitLevel || !outro.HasReasonToRejoice(), outro.GetPimsyStateForWinConditionsMet());
        if (skeleton == null || !skeleton.SceneObject.IsActiveInTree
            || !SkeletonUtils.Play(skeleton, reaction, animationLoop: false, _ => then()))
            then();
    }

    private static void GoToOutroWaypoint(GameEntity heroine, Action onCompleteCallback)
    {
        if (!heroine.isEnabled)
            return;
        heroine.isAnimatorLock = false;
        if (heroine.hasPausePathing)
            heroine.RemovePausePathing();
        if (heroine.hasFlameTrail)
            heroine.RemoveFlameTrail();
        if (heroine.hasPathSpeedMultiplier)
            heroine.ReplacePathSpeedMultiplier(1);
        var destination = GameEntityLink.GetLinkedMonoBehaviour<Destination2DComponentView>(heroine);
        if (destination == null)
        {
            onCompleteCallback();
            return;
        }
        if (heroine.hasPathFollowSpeed)
            heroine.ReplacePathFollowSpeed(heroine.pathFollowSpeed.speed * Hurry);
        heroine.ReplacePathFollowComplete(_ => onCompleteCallback());
        destination.ReplaceWithOutroWaypoint();
    }

    private void After(float seconds, Action action) =>
        m_Waits.Add(DelayedCallbackExecutor.Instance.Add(action, seconds));
}
