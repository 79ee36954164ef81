using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Offers to continue the level at its end. The venue is paused until the player decides.</summary>
public sealed class LevelOutroPTCController(GameContext context)
{
    private const float SettleSeconds = 0.1f;
    private const float SecondsBeforeOffer = 0.5f;

    /// <summary>Seconds for guests who have just paid to leave.</summary>
    private const float SecondsForLeaving = 2.5f;

    private readonly Group<GameEntity> m_Flying = context.GetGroup(GameMatcher.Fling);

    private readonly Group<GameEntity> m_CustomerGroup =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    private DelayedCallback? m_NextStep;

    public PayToContinueTracker PayToContinueTracker { get; } = new();

    public PayToContinueStore PayToContinueStore { get; } = new();

    /// <summary>Kept after a purchase until the level ends again.</summary>
    public PayToContinueSession? PayToContinueSession { get; private set; }

    private static LevelOutroVenueController Venue => LevelOutroController.Instance.VenueController;

    public void OnVenueLevelLoaded()
    {
        // An earlier level may have been left while it was being continued.
        Cancel();
        PayToContinueTracker.OnVenueLevelLoaded();
        PayToContinueStore.OnVenueLevelLoaded();
    }

    /// <param name="onFailCallback">Called when the level does not continue.</param>
    public void TryToStartPayToContinue(bool didQuitLevel, Action? onSuccessCallback, Action onFailCallback)
    {
        Cancel();
        DoPrePTCFlowCleanup(() =>
        {
            if (!PayToContinueTracker.CanPayToContinue(didQuitLevel))
            {
                onFailCallback();
                return;
            }
            Venue.PauseAttendantPathing();
            CheckoutTheCorrectCustomers(() => Offer(onSuccessCallback, onFailCallback));
        });
    }

    public void CleanupPTCSession()
    {
        PayToContinueSession?.RemoveListeners();
        PayToContinueSession = null;
    }

    public void Cancel()
    {
        DelayedCallbackExecutor.InstanceOrNull?.Cancel(m_NextStep);
        CleanupPTCSession();
    }

    /// <summary>Waits for flying objects to land.</summary>
    public void DoPrePTCFlowCleanup(Action onDoneCallback)
    {
        var flying = m_Flying.GetEntities();
        foreach (var entity in flying)
            entity.RemoveFling();
        if (flying.Length > 0)
            After(SettleSeconds, onDoneCallback);
        else
            onDoneCallback();
    }

    /// <summary>Makes guests who have everything they ordered pay now, so that it counts.</summary>
    public void CheckoutTheCorrectCustomers(Action onFinishedCallback)
    {
        var customers = m_CustomerGroup.GetEntities();
        foreach (var customer in customers.Where(CustomerUtils.IsFinishingLastRequest))
            CustomerUtils.Checkout(customer, context);
        After(
            customers.Any(CustomerUtils.IsInLeavingState) ? SecondsForLeaving : SecondsBeforeOffer,
            onFinishedCallback);
    }

    private void Offer(Action? onSuccessCallback, Action onFailCallback)
    {
        // The shift is complete, so the earnings are kept even if the player closes the game now.
        PlayerDataController.Instance.StatsController.Stats.Finished = true;
        Venue.PauseVenueAnimations();
        PayToContinueSession = new PayToContinueSession(context);
        PayToContinueSession.ShowModal(
            () =>
            {
                Venue.UnpauseVenueAnimations();
                Venue.ResumeAttendantPathing();
                InvokeUtils.ProtectedInvoke(onSuccessCallback);
            },
            () =>
            {
                CleanupPTCSession();
                Venue.ResumeAttendantPathing();
                onFailCallback();
            });
    }

    private void After(float seconds, Action action) =>
        m_NextStep = DelayedCallbackExecutor.Instance.Add(action, seconds);
}
