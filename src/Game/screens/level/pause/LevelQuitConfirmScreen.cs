using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks the player to confirm quitting the shift. If they do, the heroine drops what she carries.</summary>
public sealed class LevelQuitConfirmScreen : Component
{
    public const string SuppliesHoldAnimName = "SuppliesHold";
    public const string SuppliesDropAnimName = "SuppliesDrop";

    private const float DropSeconds = 1.2f;
    private const string ShowSound = "event:/sfx/general_ui/swish_multi";
    private const string CloseSound = "event:/sfx/general_ui/modal_generic_dismiss_1";
    private const string DropSound = "event:/sfx/general_gameplay/quit_game_groceries_anim";

    [Authored] internal WindowMotion m_Window;
    [Authored] internal SkeletonGraphic m_Pimsy;

    /// <summary>What the player gives up.</summary>
    [Authored] internal Label m_Loss;

    /// <summary>True once the player has confirmed.</summary>
    private bool m_Transitioning;

    private DelayedCallback? m_Drop;

    /// <summary>Raised when the player goes back without an answer.</summary>
    public event Action? OnCancelled;

    /// <summary>Raised when the player wants to go on with the shift, and this screen is gone.</summary>
    public event Action? OnStayed;

    private bool IsAnswered => m_Transitioning || m_Window.IsClosing;

    public void OnCloseButtonPressed()
    {
        if (IsAnswered)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        m_Window.CloseThen(() => m_Window.LeaveScene());
        OnCancelled?.Invoke();
    }

    public void OnStayButtonPressed()
    {
        if (IsAnswered)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        m_Window.CloseThen(() => m_Window.LeaveScene(() => OnStayed?.Invoke()));
    }

    public void OnQuitConfirmButtonPressed()
    {
        if (IsAnswered)
            return;
        m_Transitioning = true;
        AudioManager.Instance.PlaySound(DropSound);
        var isSeen = SkeletonUtils.Play(m_Pimsy, SuppliesDropAnimName, isLooped: false, null);
        m_Drop = DelayedCallbackExecutor.Instance.Add(() => m_Window.CloseThen(Quit), isSeen ? DropSeconds : 0);
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);

    protected override void Started()
    {
        m_Loss.Localize(FindLoss(PlayerDataController.Instance.BoostConsumer.HasActiveItems()));
        SkeletonUtils.Play(m_Pimsy, SuppliesHoldAnimName, isLooped: true, null);
        AudioManager.Instance.PlaySound(ShowSound);
    }

    protected override void Disabled()
    {
        DelayedCallbackExecutor.InstanceOrNull?.Cancel(m_Drop);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    /// <summary>Returns the id of the text. The van has some shifts each day instead of energy.</summary>
    private static string FindLoss(bool hasBoosts) => LevelSelectionController.Instance.SelectedLevel switch
    {
        { type: Level.LevelType.cooking } =>
            hasBoosts ? "PauseMenu:QuitConfirm:DescOfTodayWithBoosts" : "PauseMenu:QuitConfirm:DescOfToday",
        { } level when LevelEnergyUtils.GetEnergyCostForLevel(level) <= 0 =>
            hasBoosts ? "PauseMenu:QuitConfirm:DescFreeWithBoosts" : "PauseMenu:QuitConfirm:DescFree",
        _ => hasBoosts ? "PauseMenu:QuitConfirm:DescWithBoosts" : "PauseMenu:QuitConfirm:Desc",
    };

    private static void Quit() => SceneManager.Instance.PopSceneUntil(
        static scene => VenueSceneUtils.IsVenue(scene),
        allowWhenTransitioning: true,
        static _ => PerformEndLevelSystem.Quit());
}
