using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Part of the level's HUD: requests a pause for the pause button and the back key, and shows the menu during a pause.
/// </summary>
public sealed class LevelPauseListener : Component
{
    private const float FadeSeconds = 0.2f;

    private static readonly AssetPath s_Question = ScenePaths.kGenericConfirmationModal;

    /// <summary>"bundle:scene", or the name of a built-in scene.</summary>
    [Authored] internal string m_ScenePushedOnLevelPaused = "";

    /// <summary>Hidden during tutorials, in which the level cannot be paused.</summary>
    [Authored] internal SceneObject m_PauseButton;

    [Authored] internal SceneObject[] m_HiddenOnLevelPaused = [];
    [Authored] internal SceneObject[] m_HiddenOnLevelEnd = [];

    /// <summary>Points collected so far. The menu adds those that still lie on the tables.</summary>
    [Authored] internal CanvasGroup? m_HiddenByMenu;

    private static GameContext Level => Contexts.sharedInstance.game;

    private AssetPath Menu
    {
        get
        {
            SceneManager.GetBundleAndPathComponents(m_ScenePushedOnLevelPaused, out var bundle, out var name);
            return new AssetPath(bundle, name);
        }
    }

    /// <summary>Pauses the level for a question, without the menu.</summary>
    public static void Ask(string title, string message, Action onYes) => SceneUtils.PushAndFill<GenericConfirmationPopup>(
        s_Question,
        popup =>
        {
            popup.Populate(title, message, "", "", isConfirmed =>
            {
                Level.isPaused = false;
                if (isConfirmed)
                    onYes();
            });
            Level.isPaused = true;
        });

    public void Pause()
    {
        if (!TutorialManager.Instance.InTutorialMode && !Level.hasLevelEndDelay)
            Level.isPaused = true;
    }

    protected override void Enabled()
    {
        PauseLevelSystem.OnLevelPaused += OnLevelPaused;
        PerformEndLevelSystem.OnLevelEnd += OnLevelEnd;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(Pause, false);
    }

    protected override void Disabled()
    {
        PauseLevelSystem.OnLevelPaused -= OnLevelPaused;
        PerformEndLevelSystem.OnLevelEnd -= OnLevelEnd;
        AndroidBackButtonManager.UnregisterBackButtonAction(Pause);
    }

    protected override void Frame() => SceneNodeView.SetActive(m_PauseButton, !TutorialManager.Instance.InTutorialMode);

    private void OnLevelPaused(bool isPaused)
    {
        SceneNodeView.SetActive(m_HiddenOnLevelPaused, !isPaused);
        if (isPaused && !Level.isLevelStarted && !Level.hasLevelEndDelay)
            return;
        if (!TutorialManager.Instance.InTutorialMode && !SceneManager.Instance.IsSceneLoaded(s_Question))
            ShowMenu(isPaused);
        AudioUtils.PauseAllSoundLoops(isPaused);
    }

    private void OnLevelEnd()
    {
        foreach (var part in m_HiddenOnLevelEnd)
        {
            if (part.GetComponent<CanvasGroup>() is var group && group != null)
                group.TweenAlpha(0, FadeSeconds).OnEnd(() => part.IsActive = false);
            else
                part.IsActive = false;
        }
    }

    private void ShowMenu(bool isShown)
    {
        if (m_HiddenByMenu != null)
            m_HiddenByMenu.Alpha = isShown ? 0 : 1;
        var scenes = SceneManager.Instance;
        if (isShown && !scenes.IsSceneInStackOrLoading(Menu))
            scenes.TryPushScene(Menu, ResumeWithoutMenu);
        else if (!isShown && scenes.IsSceneLoaded(Menu))
            scenes.PopScene(Menu, allowWhenTransitioning: true);
    }

    /// <summary>Resumes the level if the menu could not be opened, since nothing else would end the pause.</summary>
    private static void ResumeWithoutMenu(bool isMenuUp)
    {
        if (!isMenuUp)
            Level.isPaused = false;
    }
}
