/*
 * Shows a modal that closes in two stages and hands control back through one callback. Show pushes
 * the scene and Populate stores the callback; a button then starts the outro animation, whose end
 * calls Close to pop the scene. TakeDone empties the stored callback, so Close and Destroyed
 * cannot both run it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Introduces the prize wheels once. The callback always runs.</summary>
public sealed class GGWIntroOutroModal : Component
{
    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_Title;
    [Authored] internal Label m_Body;

    /// <summary>Null when the button has a text of its own.</summary>
    [Authored] internal Label? m_ActionButtonText;

    private Action? m_OnDone;
    private bool m_IsClosing;
    private bool m_IsInteractionEnabled;

    /// <summary>Whether the player wants to see the wheels now.</summary>
    private bool m_LeadsToWheels;

    /// <param name="onDone">Called at once when the window cannot be shown.</param>
    public static void Show(Action? onDone)
    {
        // A cutscene prevents the push, but the callback still runs so that the caller's sequence
        // goes on.
        if (MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true)
        {
            DebugUtils.LogError("Can't open the event intro/outro modal if a cutscene is in progress!");
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        SceneManager.Instance.PushScene(
            ScenePaths.kGGWIntroModal,
            scene =>
            {
                var modal = SceneUtils.GetComponentInScene<GGWIntroOutroModal>(scene);
                if (modal != null)
                {
                    modal.Populate(onDone);
                    return;
                }
                // Without the component nobody could close the scene or run the callback, so both
                // happen here.
                SceneManager.Instance.PopScene(scene);
                InvokeUtils.ProtectedInvoke(onDone);
            },
            _ => InvokeUtils.ProtectedInvoke(onDone));
    }

    public static void MarkShown() =>
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.GGW_Intro, 0, viewed: true);

    public void OnCloseButtonPressed()
    {
        PlayDismissSound();
        BeginToClose();
    }

    public void OnActionButtonPressed()
    {
        m_LeadsToWheels = true;
        BeginToClose();
    }

    public void OnAndroidBackButtonPressed()
    {
        // The back button is ignored until the intro transition has ended, and again once closing
        // has begun.
        if (!m_IsInteractionEnabled)
            return;
        PlayDismissSound();
        BeginToClose();
    }

    public void OnIntroTransitionComplete() => m_IsInteractionEnabled = true;

    public void OnOutroTransitionComplete() => Close();

    protected override void Started()
    {
        GGWMapHudButton.EnableHUDButton();
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");
    }

    /// <summary>
    /// Covers a scene that goes away without Close. After a normal close TakeDone returns null and
    /// nothing runs twice.
    /// </summary>
    protected override void Destroyed() => TakeDone()?.Invoke();

    private static void PlayDismissSound() =>
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");

    private void Populate(Action? onDone)
    {
        m_OnDone = onDone;
        m_Title.Localize("ggw:title");
        m_Body.Localize("ggw:intromodal:body");
        if (m_ActionButtonText != null)
            m_ActionButtonText.Localize("LevelIntro:Play");
    }

    private void BeginToClose()
    {
        m_IsInteractionEnabled = false;
        m_Animator.SetTrigger("outro");
    }

    private void Close()
    {
        // The outro may report its end more than once, or after the object is gone; only the first
        // call on a live object pops the scene.
        if (m_IsClosing || !Live.Exists(this))
            return;
        m_IsClosing = true;
        // Taken before the pop, because the pop destroys this object and Destroyed would otherwise
        // run the callback too early.
        var onDone = TakeDone();
        SceneManager.Instance.PopScene(SceneObject.Scene, false, _ => GoOn(), () => onDone?.Invoke());

        void GoOn()
        {
            // The wheels are opened before the callback runs, so the caller continues with that
            // request already made.
            if (m_LeadsToWheels)
                GGWUtils.OpenGGWTabs();
            onDone?.Invoke();
        }
    }

    /// <summary>Returns the callback once, then null.</summary>
    private Action? TakeDone()
    {
        var onDone = m_OnDone;
        m_OnDone = null;
        return onDone is null ? null : () => InvokeUtils.ProtectedInvoke(onDone);
    }
}
