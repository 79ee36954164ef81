/*
 * Shows an upcoming or running mini-game with a countdown, and leads to the list of games. Show
 * checks the game, pushes the scene and calls Populate, which stores the game for the later steps.
 * Frame then keeps the timer current and closes the window when the game has ended. The buttons
 * and Frame all close through BeginClosing, and m_OnDoneAction runs once the window has left.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces a mini-game in town, before and after it opens. Closes when the game has ended.</summary>
public sealed class MiniGamesIntroModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_TitleText = null!;
    [Authored] internal Label m_BodyText = null!;
    [Authored] internal Label m_ActionButtonText = null!;
    [Authored] internal SceneObject m_ActionButton = null!;

    /// <summary>Replaces the other button before the game opens.</summary>
    [Authored] internal SceneObject m_ComingSoonButton = null!;
    [Authored] internal SceneObject m_TimerContainer = null!;
    [Authored] internal Label m_TimerText = null!;
    [Authored] internal AsyncImageLAF m_EventImage = null!;
    [Authored] internal AsyncImageLAF m_ActionButtonImage = null!;

    private MiniGame? m_MiniGame;
    /// <summary>
    /// -1 matches no time that is shown, so the first one is written in any case.
    /// </summary>
    private int m_DisplayedTimeInSeconds = -1;
    /// <summary>
    /// Runs at most once. The action button replaces it with the link to the list.
    /// </summary>
    private Action? m_OnDoneAction;

    private static StringManager Strings => StringManager.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// False while the window moves or closes, which keeps a second tap from closing it again.
    /// </summary>
    private bool IsInteractionEnabled => !m_Window.IsMoving && !m_Window.IsClosing;

    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    public static void Show(MiniGame? minigame, Action? onDone)
    {
        if (minigame?.IsValid() != true)
        {
            // Called on refusal too, so that a caller waiting for it can go on.
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        if (MapSceneManager.Instance.IsCutsceneInProgress)
        {
            DebugUtils.LogError(
                "Can't open the event intro/outro modal if a cutscene is in progress!", maxRepetitions: 1);
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        SceneUtils.PushAndFill<MiniGamesIntroModal>(
            ScenePaths.kMiniGamesIntroModal,
            modal =>
            {
                // No closing action is passed, because onDone reports here that the window has
                // opened.
                modal.Populate(minigame, null);
                InvokeUtils.ProtectedInvoke(onDone);
            },
            () => InvokeUtils.ProtectedInvoke(onDone));
    }

    /// <param name="onDoneAction">Called when the window is gone.</param>
    public void Populate(MiniGame? minigame, Action? onDoneAction)
    {
        // Leaves m_MiniGame unset, and Frame then does nothing.
        if (minigame?.IsValid() != true)
            return;
        (m_MiniGame, m_OnDoneAction) = (minigame, onDoneAction);
        var isUpcoming = minigame.IsUpcoming(Now);
        m_TitleText.Text = Strings.GetString("minigame:intro:title");
        m_BodyText.Text = Strings.GetString(
            $"minigame:intro:descminigame{minigame.id}", [MiniGamesUtil.GetTarget(minigame.instanceId)]);
        (m_ActionButton.IsActive, m_ComingSoonButton.IsActive) = (!isUpcoming, isUpcoming);
        if (!isUpcoming)
        {
            m_ActionButtonText.Text = Strings.GetString("minigame:intro:action");
            m_ActionButtonImage.SetSpriteAsync(minigame.GetAsset("introactionbutton"));
        }
        m_EventImage.SetSpriteAsync(minigame.GetAsset("eventimage"));
        UpdateTimer(minigame);
        // The announcement and the opening are recorded under separate types, so having seen one
        // doesn't mark the other as seen.
        ViewedItemManager.Instance.MarkViewed(
            isUpcoming ? ViewedItemType_IntId.MiniGames_Comingsoon : ViewedItemType_IntId.MiniGames_Intro,
            minigame.instanceId, true);
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss");
        if (IsInteractionEnabled)
            BeginClosing();
    }

    public void OnActionButtonPressed()
    {
        if (!IsInteractionEnabled)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        // Stored rather than run now, so that the list opens after this window has left.
        m_OnDoneAction = static () => DeepLinkHelper.DeepLinkToProgressModal(ProgressModal.Tab.MiniGames);
        BeginClosing();
    }

    protected override void Started() =>
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");

    protected override void Frame()
    {
        if (m_MiniGame is not { } game)
            return;
        UpdateTimer(game);
        // Without the second check, each frame would start closing anew while the window leaves.
        // If the window is still moving in, a later frame closes it.
        if (game.HasEnded(Now) && IsInteractionEnabled)
            BeginClosing();
    }

    /// <summary>
    /// Covers a window that is destroyed before it has left. After a normal close the action is
    /// already null.
    /// </summary>
    protected override void Destroyed() => InvokeOnDone();

    private void BeginClosing()
    {
        LevelSelectionController.Instance.OnVenueClosed();
        m_Window.Leave(InvokeOnDone);
    }

    private void InvokeOnDone()
    {
        var action = m_OnDoneAction;
        // Cleared before the call, so that Destroyed, or a call from within the action, can't run
        // it again.
        m_OnDoneAction = null;
        InvokeUtils.ProtectedInvoke(action);
    }

    private void UpdateTimer(MiniGame game)
    {
        var left = game.IsUpcoming(Now) ? game.GetTimeUntilStart(Now) : game.GetTimeLeft(Now);
        // Rounds up: 0.2 seconds still count as 1, and the timer is hidden when no time is left.
        var seconds = (int)Math.Ceiling(left);
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds >= 1);
        // This runs every frame, but the text is rebuilt only when the whole second changes: 59.8
        // and 59.3 both give 60.
        if (seconds < 1 || seconds == m_DisplayedTimeInSeconds)
            return;
        m_DisplayedTimeInSeconds = seconds;
        m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds, game.IsUpcoming(Now));
    }
}
