/*
 * Fills and runs the pause menu. Enabled reads the selected level's goals and the outro
 * controller's progress, offers either finishing or quitting, and registers the checkbox observer
 * and the back key, which Disabled takes away again. Closing and finishing first close the window
 * and then leave the scene, and the level resumes in Disabled. Quitting closes only the window:
 * the scene waits beneath the confirmation, whose events either reopen the window or pop the
 * scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pause menu. The level always resumes when it closes.</summary>
public sealed class LevelPauseView : Component
{
    private const string OpenSound = "event:/sfx/general_gameplay/pause_game";
    private const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";
    private const string CloseSound = "event:/sfx/general_ui/modal_generic_dismiss_1";
    private const string QuitSound = "event:/sfx/general_ui/modal_generic_invoke_1";

    [Authored] internal WindowMotion m_Window;
    [Authored] internal Label m_LevelText;
    [Authored] internal SceneObject m_Goal;
    [Authored] internal SceneObject m_QuitButton;

    /// <summary>Says when the shift could be finished instead, where that is possible.</summary>
    [Authored] internal SceneObject m_QuitInfo;

    /// <summary>
    /// Takes the place of the other once all goals are reached, so that nobody has to forfeit them. The van has no goals:
    /// whatever was earned there counts.
    /// </summary>
    [Authored] internal SceneObject m_FinishButton;
    [Authored] internal Label m_FinishInfo;

    [Authored] internal UICheckbox m_MusicCheckBox;
    [Authored] internal UICheckbox m_SfxCheckbox;

    public void OnClosePressed()
    {
        // The back key lands here as well, so a second press during the closing motion must not
        // start another exit.
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    public void OnQuitPressed()
    {
        // Also refuses while scenes are changing, as a second tap could otherwise push another
        // confirmation.
        if (m_Window.IsClosing || SceneManager.Instance.IsTransitioning)
            return;
        AudioManager.Instance.PlaySound(QuitSound);
        SceneManager.Instance.PushScene(ScenePaths.kLevelQuitConfirm, MakeRoomFor);
    }

    public void OnFinishPressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(CloseSound);
        // The shift ends only in the callback, once the window has closed and has been told to
        // leave its scene.
        m_Window.CloseThen(() =>
        {
            m_Window.LeaveScene();
            PerformEndLevelSystem.Finish();
        });
    }

    protected override void Enabled()
    {
        var audio = AudioManager.Instance;
        m_LevelText.Text = LevelNumberText.GetText();
        var goals = WinConditionUtils.GetWinConditionsForLevel(LevelSelectionController.Instance.SelectedLevel);
        SceneNodeView.SetActive(m_Goal, goals.Length > 0);
        var outro = LevelOutroController.Instance;
        var earned = 0;
        // Without stats or a win condition, earned stays 0 and the goals read from the level are
        // kept.
        if (outro is { LevelStats: { } stats, WinCondition: { } condition })
        {
            goals = condition.winConditionsForStar;
            // The result will include what is still on the tables.
            earned = outro.PTCController.PayToContinueTracker.GetCertainProgress(stats, condition);
        }
        // Picks the first goal that is neither reached now nor met before. With targets 100, 200
        // and 300, winIds 1 to 3, PrevWinConditionsMet 1 and 50 earned, that is 200. With 300
        // earned there is none, and the last goal is shown.
        var next = Array.Find(goals, goal => goal.target > earned && goal.winId > outro.PrevWinConditionsMet);
        if ((next ?? goals.LastOrDefault()) is { } shown)
            m_Goal.GetComponent<WinConditionView>()!.SetCondition(shown, earned);
        // The van needs only some coins. Elsewhere all goals must be reached, and the length check
        // matters because TrueForAll is true for an empty array.
        var canFinish = CookingUtils.IsInCookingLevel()
            ? outro.LevelStats is { coinsCollected: > 0 }
            : WinConditionUtils.CanFinishSelectedLevel()
                && goals.Length > 0 && Array.TrueForAll(goals, goal => goal.target <= earned);
        m_FinishButton.IsActive = canFinish;
        // Only ranked levels have places to compare; the rest get the plain text that Describe
        // also falls back on.
        if (canFinish)
            m_FinishInfo.Text = WinConditionUtils.IsSelectedLevelRanked()
                ? FinishInfo.Describe()
                : StringManager.Instance.GetString("PauseMenu:Finish:Info");
        m_QuitButton.IsActive = !canFinish;
        m_QuitInfo.IsActive = goals.Length > 1 && WinConditionUtils.CanFinishSelectedLevel();
        m_MusicCheckBox.SetChecked(audio.MusicEnabled);
        m_SfxCheckbox.SetChecked(audio.SoundEffectsEnabled);
        GameEventManager.AddObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenuePaused);
        audio.PlaySound(OpenSound);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnClosePressed, false);
    }

    protected override void Disabled()
    {
        // Resuming here rather than in the button handlers covers a pop from elsewhere too.
        Contexts.sharedInstance.game.isPaused = false;
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenueUnPaused);
        GameEventManager.RemoveObserver<UICheckboxPressedEvent>(OnCheckboxPressedEvent);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnClosePressed);
    }

    /// <summary>Closes this window for the quit confirmation. It reopens if the player gives no answer.</summary>
    private void MakeRoomFor(Scene question)
    {
        var screen = question.Find<LevelQuitConfirmScreen>();
        if (screen == null)
            return;
        m_Window.Close();
        // Cancelling raises this at once, so the menu reopens while the confirmation is still
        // closing.
        screen.OnCancelled += m_Window.Open;
        // Raised from the confirmation's own departure, so the pop has to be allowed during a
        // transition. It disables this view, which resumes the level.
        screen.OnStayed += () => SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    private void OnCheckboxPressedEvent(GameEvent gameEvent)
    {
        var pressed = ((UICheckboxPressedEvent)gameEvent).checkboxPressed;
        var audio = AudioManager.Instance;
        if (pressed == m_MusicCheckBox)
            audio.MusicEnabled = pressed.IsChecked();
        else if (pressed == m_SfxCheckbox)
            audio.SoundEffectsEnabled = pressed.IsChecked();
        // Played after the setting has changed, so that switching effects on is heard at once.
        audio.PlaySound(TapSound);
    }
}
