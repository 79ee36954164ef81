using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The back key, on a desktop Escape. Screens that want it register what they do; only the last of them gets it, and
/// with none the player is asked whether to quit.
/// </summary>
public sealed class AndroidBackButtonManager : Component
{
    private const float BackButtonCoolDown = 0.2f;

    /// <summary>The last one is on top.</summary>
    private readonly List<BackButtonAction> m_BackButtonActions = [];

    private float m_CooldownRemaining;

    public static AndroidBackButtonManager Instance => Survivor.Get<AndroidBackButtonManager>();

    /// <summary>The key is heard also before any screen has asked for it.</summary>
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

    /// <param name="popActionOnBackButtonPressed">It is for one press only.</param>
    /// <param name="staysOnTop">For what lies above all scenes, also above those that open later.</param>
    public void RegisterBackButtonAction(Action action, bool popActionOnBackButtonPressed, bool staysOnTop = false)
    {
        var place = staysOnTop ? -1 : m_BackButtonActions.FindIndex(static registered => registered.StaysOnTop);
        m_BackButtonActions.Insert(
            place < 0 ? m_BackButtonActions.Count : place,
            new BackButtonAction(action, popActionOnBackButtonPressed, staysOnTop));
    }

    /// <summary>Takes off the last registration of this action.</summary>
    public void UnregisterBackButton(Action action)
    {
        var place = m_BackButtonActions.FindLastIndex(registered => registered.Equals(action));
        if (place >= 0)
            m_BackButtonActions.RemoveAt(place);
    }

    /// <summary>
    /// Only the action on top can be disabled. It can be enabled also below another one, or the key would stay dead when
    /// that is gone.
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
            // Not by game time: the key works also while that stands still.
            m_CooldownRemaining -= Runtime.Clock.UnscaledFrameTime;
            return;
        }
        if (!Runtime.Input.WentDown(Key.Escape)
            || SceneManager.Instance.IsTransitioning
            || !TutorialManager.Instance.AllowAndroidBackButton)
            return;
        if (m_BackButtonActions.LastOrDefault() is { } top)
            Press(top);
        else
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
