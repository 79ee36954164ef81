using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One offer to continue a level: opens the window and resumes the level after the purchase.</summary>
public sealed class PayToContinueSession(GameContext context)
{
    private Action? m_OnPayToContinueSuccessDelegate;
    private Action? m_OnPayToContinueFailDelegate;

    /// <summary>Seconds added to a level with a time limit.</summary>
    public int ExtraTime { get; private set; }

    /// <summary>Parties added to a level that ends after the last party.</summary>
    public int ExtraCustomers { get; private set; }

    private static PayToContinueStore Store => LevelOutroController.Instance.PTCController.PayToContinueStore;

    /// <summary>Pauses or resumes the level according to the state.</summary>
    public static void MessagePayToContinueState(PayToContinueState state) =>
        Contexts.sharedInstance.game.CreateEntity().AddPayToContinue(state);

    /// <param name="onFail">Called when the player declines or the window cannot be opened.</param>
    public void ShowModal(Action onSuccess, Action onFail)
    {
        if (StaticConfigController.Instance.GetConstants() is { } constants)
            (ExtraTime, ExtraCustomers) = (constants.continueAwardSecondsAdded, constants.continueAwardCustomersAdded);
        (m_OnPayToContinueSuccessDelegate, m_OnPayToContinueFailDelegate) = (onSuccess, onFail);
        PayToContinueModal.OnPaySuccess += OnPayToContinueSuccess;
        PayToContinueModal.OnPayFail += OnPayToContinueFail;
        MessagePayToContinueState(PayToContinueState.Started);
        SceneManager.Instance.ForcePushScene(ScenePaths.kPayToContinueModal, null, _ => OnOfferLost());

        var stats = LevelOutroController.Instance.PTCController.PayToContinueTracker.GetStatsAtTimeOfContinue();
        SessionManager.Instance.ApiRequest(new LevelContinueRequest(stats, isPurchase: false, null, null));
    }

    /// <summary>Shows what has been added, before it begins to count.</summary>
    public void ShowExtension()
    {
        if (EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel)
            == Level.EndConditionType.customers)
            ShowPartiesLeft();
        else
            CountDownTimerUtils.ShowFullTime(context.levelTimeCountDownEntity, ExtraTime);
    }

    public void RemoveListeners()
    {
        PayToContinueModal.OnPaySuccess -= OnPayToContinueSuccess;
        PayToContinueModal.OnPayFail -= OnPayToContinueFail;
    }

    public void OnPayToContinueSuccess()
    {
        InvokeUtils.ProtectedInvoke(m_OnPayToContinueSuccessDelegate);
        MessagePayToContinueState(PayToContinueState.Succeeded);
        DestroyAll(GameMatcher.LevelEndDelay);
        DestroyAll(GameMatcher.LevelEnded);
        DestroyAll(GameMatcher.StopSpawningCustomers);
        ForgetCollectedLoot();
        if (EndConditionUtils.GetEndConditionTypeForLevel(LevelSelectionController.Instance.SelectedLevel)
            == Level.EndConditionType.customers)
            AddCustomers();
        else
            AddTime();
    }

    public void OnPayToContinueFail()
    {
        InvokeUtils.ProtectedInvoke(m_OnPayToContinueFailDelegate);
        MessagePayToContinueState(PayToContinueState.Failed);
    }

    /// <summary>Resumes the end of the level when the window disappears without an answer.</summary>
    private void OnOfferLost()
    {
        OnPayToContinueFail();
        MessagePayToContinueState(PayToContinueState.ModalDismissedResume);
    }

    /// <summary>
    /// Removes the "+N" of what was collected for the offer. The score has included it since, so that it would seem to
    /// be missing there.
    /// </summary>
    private void ForgetCollectedLoot()
    {
        foreach (var note in context.GetGroup(GameMatcher.InGameNotification).GetEntities())
        {
            if (note.hasCountdown)
                note.Destroy();
        }
    }

    private void AddCustomers()
    {
        DestroyAll(GameMatcher.LevelTimerEnded);
        var parties = CustomerPartyUtils.Parties;
        CustomerPartyUtils.CopyFromPartyAndAppendToOtherParty(
            ExtraCustomers, Store.ContinueResponse?.Parties, ref parties);
        CustomerPartyUtils.Parties = parties;
        OnPayToContinueSucceededEvent.Post(
            ExtraCustomers, OnPayToContinueSucceededEvent.PayToContinueType.Customers);
        ShowPartiesLeft();
        context.CreateEntity().isForceCustomerSpawn = true;
    }

    private void ShowPartiesLeft()
    {
        var target = EndConditionUtils.GetEndConditionTargetForLevel(LevelSelectionController.Instance.SelectedLevel);
        var counted = context.hasCustomerCounter ? context.customerCounter.value : 0;
        var left = ExtraCustomers + Math.Max(0, target - counted);
        CountDownTimerUtils.UpdateAmountCountDownView(context.levelCustomerCountDownEntity, left, left);
    }

    private void AddTime()
    {
        foreach (var entity in context.GetGroup(GameMatcher.LevelTimerEnded).GetEntities())
            entity.isLevelTimerEnded = false;
        OnPayToContinueSucceededEvent.Post(ExtraTime, OnPayToContinueSucceededEvent.PayToContinueType.Time);
        if (context.levelTimeCountDownEntity is not { } clock)
            return;
        clock.ReplaceCountdown(ExtraTime);
        CountDownTimerUtils.UpdateTimeCountDownView(clock, clock, ExtraTime, float.MinValue);
        CountDownTimerUtils.UpdateCountDownMode(clock, CountDownUIMode.URGENT);
    }

    private void DestroyAll(IMatcher<GameEntity> matcher)
    {
        foreach (var entity in context.GetGroup(matcher).GetEntities())
            entity.Destroy();
    }
}
