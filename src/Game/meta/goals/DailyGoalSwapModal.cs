/*
 * Shows the price of swapping the current daily goal and starts the swap if the player agrees.
 * Show checks the set and opens the window, then Populate stores the set and a snapshot of its
 * progress, with which later refreshes are compared. The swap button leads to Swap directly, or by
 * way of the flow for missing currency. Swap, the close button, expiry and a changed goal all end
 * in Close, which sets m_IsClosing so that later taps, refreshes and expiry checks do not close
 * the window again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the current daily goal by another, for a price. Closes when the goal changes or ends.</summary>
public sealed class DailyGoalSwapModal : Component
{
    private const string CloseSound = "event:/sfx/general_ui/modal_generic_dismiss_1";

    /// <summary>Minimum remaining time for a swap.</summary>
    private static readonly TimeSpan s_LastMoment = TimeSpan.FromSeconds(1);

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_SwapCostText = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectPrefab = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectsCanvas = null!;
    [Authored] internal CurrencyHudBase m_CurrencyHud = null!;

    private DailyGoalSet? m_GoalSet;
    /// <summary>
    /// Identifies the goal the window was opened for. Only its expiry and goal index are compared
    /// later, so mere progress with the same goal does not close the window.
    /// </summary>
    private DailyGoalProgressTracker.Progress m_DailyGoalProgressOnOpen;
    private bool m_IsClosing;

    /// <summary>Null while no such window is open.</summary>
    public static DailyGoalSwapModal? CurrentInstance => GameState.Of<Shared>().Current;

    private static DailyGoalsManager Goals => DailyGoalsManager.Instance;

    /// <summary>
    /// A tap during the window's motion or a scene transition could otherwise start a swap from a
    /// window that is not at rest.
    /// </summary>
    private bool ShouldIgnoreTaps => m_IsClosing || m_Window.IsMoving || SceneManager.Instance.IsTransitioning;

    /// <summary>Does nothing for a set whose goal cannot be swapped.</summary>
    public static void Show(DailyGoalSet goalSet)
    {
        if (IsValidGoalSetForSwapModal(goalSet))
            SceneUtils.PushAndFill<DailyGoalSwapModal>(
                ScenePaths.kDailyGoalSwapModal, modal => modal.Populate(goalSet));
    }

    /// <summary>
    /// Accepts null: IsValid comes first, and the other two conditions are evaluated only if it
    /// passes.
    /// </summary>
    public static bool IsValidGoalSetForSwapModal(DailyGoalSet? goalSet) =>
        DailyGoalSet.IsValid(goalSet) && goalSet!.HasSwapCost() && goalSet.CanSwapCurrentGoal();

    public void Populate(DailyGoalSet goalSet)
    {
        m_GoalSet = goalSet;
        // Needs a progress tracker for the type of the set; without one this line throws.
        m_DailyGoalProgressOnOpen = Goals.GetProgressTracker(goalSet.type)!.CurrentProgress;
        m_SwapCostText.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(goalSet.currentSwapCost, " ");
        MapCurrencyHudUtils.SetDisplayedItemsForQuantities(m_CurrencyHud, goalSet.currentSwapCost);
    }

    public void OnSwapButtonPressed()
    {
        AudioManager.Instance.PlaySound(CloseSound);
        // The sound has played by now even if the press is ignored. An open store blocks the
        // press, and so does a set without a current goal, which has nothing to swap.
        if (ShouldIgnoreTaps || GlobalStoreManager.Instance.GlobalStoreState != GlobalStoreManager.StoreState.Closed
            || m_GoalSet?.GetCurrentGoal() is not { } goal)
            return;
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "PROG", "DAILY_GOAL_SWAP_CLICK", n: $"{goal.type}", v: $"{goal.number}");
        var icon = IconUtils.LoadSprite(new AssetPath("bundle_progress", "icon_daily_goals_swap"));
        var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            m_GoalSet.currentSwapCost, "daily_goal_swap", icon, (canPay, _) =>
            {
                // The player may take a while to get the currency, and the window can be gone by
                // then, so its existence is tested before Swap uses its fields.
                if (canPay && Live.Exists(this))
                    Swap();
            },
            itemQuantity: 0);
        // With None the swap starts at once; any other result leaves it to the callback above.
        if (shortage == StoreUIUtils.OpenICFlowResult.None)
            Swap();
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound(CloseSound);
        if (!ShouldIgnoreTaps)
            Close(null);
    }

    protected override void Created()
    {
        GameState.Of<Shared>().Current = this;
        Goals.OnDailyGoalSetRefreshed += OnDailyGoalSetRefreshed;
    }

    protected override void Enabled()
    {
        AudioManager.Instance.PlaySound("event:/sfx/quest/quest_menu_invoke");
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: false);
    }

    protected override void Frame()
    {
        // Goes by server time, not the device clock. For a set that expires at 12:00:00, the
        // window closes from 11:59:59 on.
        if (!m_IsClosing && m_GoalSet is { } set
            && set.expires - ServerTimeController.Instance.GetServerDateTime() <= s_LastMoment)
            Close(null);
    }

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    protected override void Destroyed()
    {
        if (DailyGoalsManager.InstanceOrNull is { } goals)
            goals.OnDailyGoalSetRefreshed -= OnDailyGoalSetRefreshed;
        // Another window may have registered itself in Created before this one is destroyed, and
        // its entry must stay.
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
    }

    private void OnDailyGoalSetRefreshed(DailyGoalSet set)
    {
        if (m_IsClosing || set.type != m_GoalSet?.type)
            return;
        // Reads the tracker rather than the set passed in, so the tracker has to be up to date
        // when the event is raised.
        var isSameGoal = Goals.GetProgressTracker(set.type)!.CurrentProgress
            .IsSameGoalAndSetAs(m_DailyGoalProgressOnOpen);
        if (!isSameGoal || !set.CanSwapCurrentGoal())
            Close(null);
    }

    private void Swap()
    {
        // Read before closing, so that the callback, which runs once the window has left, does not
        // depend on its fields.
        var (type, cost) = (m_GoalSet!.type, m_GoalSet.currentSwapCost);
        BalanceChange.Spawn(
            m_BalanceChangeEffectPrefab, m_BalanceChangeEffectsCanvas, m_SwapCostText.Transform.Position,
            ItemQuantity.NegateQuantities(cost));
        // Closed first, so that the player sees the reel spin.
        Close(() => Goals.SwapCurrentGoal(type, null));
    }

    private void Close(Action? whenGone)
    {
        m_IsClosing = true;
        m_Window.Leave(whenGone);
    }

    private sealed class Shared
    {
        public DailyGoalSwapModal? Current;
    }
}
