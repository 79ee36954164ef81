using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Handles the back key (Escape on a desktop). Screens register actions; only the topmost one runs. Without any, the
/// player is asked whether to quit, but not in the middle of a scene of the story.
/// </summary>
public sealed class AndroidBackButtonManager : Component
{
    private const float BackButtonCoolDown = 0.2f;

    /// <summary>Stack of actions; the last one is on top.</summary>
    private readonly List<BackButtonAction> m_BackButtonActions = [];

    private float m_CooldownRemaining;

    public static AndroidBackButtonManager Instance => Survivor.Get<AndroidBackButtonManager>();

    /// <summary>Creates the instance at startup, so that the key works before any screen registers.</summary>
    public static void OnAppLoad() => _ = Instance;

    public static void UnregisterBackButtonAction(Action action)
    {
        var manager = Survivor.GetOrNull<AndroidBackButtonManager>();
        if (manager != null)
            manager.UnregisterBackButton(action);
    }

    public static void AskToQuit() =>
        SceneUtils.DisplayGenericLocalizedConfirmationPopup(
            "Quit:AndroidBackButton:Title",
            "Quit:AndroidBackButton:ConfirmMessage",
            "confirmationmodal:yes",
            "confirmationmodal:no",
            isConfirmed =>
            {
                if (isConfirmed)
                    Runtime.Quit();
            },
            isLeaving: true);

    /// <param name="popActionOnBackButtonPressed">Remove the action after one press.</param>
    /// <param name="staysOnTop">Keep it above actions that are registered later, for overlays above all scenes.</param>
    public void RegisterBackButtonAction(Action action, bool popActionOnBackButtonPressed, bool staysOnTop = false)
    {
        var place = staysOnTop ? -1 : m_BackButtonActions.FindIndex(static registered => registered.StaysOnTop);
        m_BackButtonActions.Insert(
            place < 0 ? m_BackButtonActions.Count : place,
            new BackButtonAction(action, popActionOnBackButtonPressed, staysOnTop));
    }

    /// <summary>Removes the last registration of this action.</summary>
    public void UnregisterBackButton(Action action)
    {
        var place = m_BackButtonActions.FindLastIndex(registered => registered.Equals(action));
        if (place >= 0)
            m_BackButtonActions.RemoveAt(place);
    }

    /// <summary>
    /// Only the topmost action can be disabled. Any can be enabled, or the key would stay dead once the action above is
    /// removed.
    /// </summary>
    public void SetBackButtonActionEnabled(Action action, bool enabled)
    {
        var found = m_BackButtonActions.FindLast(registered => registered.Equals(action));
        if (found is not null && (enabled || found == m_BackButtonActions[^1]))
            found.Enabled = enabled;
    }

    protected override void Frame()
    {
        if (Runtime.Scenes.Active?.Name == GameScenes.Intro)
            return;
        if (m_CooldownRemaining > 0)
        {
            // Unscaled time: the key also works while the game is paused.
            m_CooldownRemaining -= Runtime.Clock.UnscaledFrameTime;
            return;
        }
        if (!Runtime.Input.WentDown(Key.Escape)
            || SceneManager.Instance is { IsTransitioning: true } or { IsTopSceneUnnoticed: true })
            return;
        if (!TutorialManager.Instance.AllowAndroidBackButton)
            TutorialManager.Instance.GiveWay(nameof(Key.Escape));
        if (!TutorialManager.Instance.AllowAndroidBackButton)
            return;
        if (m_BackButtonActions.LastOrDefault() is { } top)
            Press(top);
        else if (!SceneManager.Instance.StoryInProgress)
            AskToQuit();
    }

    private void Press(BackButtonAction top)
    {
        if (!top.Enabled)
            return;
        if (top.PopActionOnBackButtonPressed)
            m_BackButtonActions.Remove(top);
        m_CooldownRemaining = BackButtonCoolDown;
        top.DoAction();
    }
}
