using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// At the end of a level the player may be asked if he wants to go on. The venue stands still while he thinks about it.
/// </summary>
public sealed class LevelOutroPTCController(GameContext context)
{
    private const float SettleSeconds = 0.1f;
    private const float SecondsBeforeOffer = 0.5f;

    /// <summary>Guests who have just paid are let out first.</summary>
    private const float SecondsForLeaving = 2.5f;

    private readonly Group<GameEntity> m_Flying = context.GetGroup(GameMatcher.Fling);

    private readonly Group<GameEntity> m_CustomerGroup =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    private DelayedCallback? m_NextStep;

    public PayToContinueTracker PayToContinueTracker { get; } = new();

    public PayToContinueStore PayToContinueStore { get; } = new();

    /// <summary>Stays after a purchase, until the level ends once more.</summary>
    public PayToContinueSession? PayToContinueSession { get; private set; }

    private static LevelOutroVenueController Venue => LevelOutroController.Instance.VenueController;

    public void OnVenueLevelLoaded()
    {
        // Another level may have been left in the time that was bought.
        Cancel();
        PayToContinueTracker.OnVenueLevelLoaded();
        PayToContinueStore.OnVenueLevelLoaded();
    }

    /// <param name="onFailCallback">The level does not go on.</param>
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

    /// <summary>Nothing more comes of an offer that is being prepared.</summary>
    public void Cancel()
    {
        DelayedCallbackExecutor.InstanceOrNull?.Cancel(m_NextStep);
        CleanupPTCSession();
    }

    /// <summary>What is in the air comes down first.</summary>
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

    /// <summary>Who has all that he ordered pays now, so that it counts.</summary>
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
        // The shift has come to its end: who closes the window now keeps what he has earned.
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
