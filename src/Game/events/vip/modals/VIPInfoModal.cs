/*
 * Shows a help text that suits the current session, and fades in and out by itself without the
 * base class of the other VIP windows. Started fills and fades in the window; DismissModal, from a
 * call or the back key, fades it out and then pops the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the VIP levels.</summary>
public sealed class VIPInfoModal : Component
{
    /// <summary>Seconds.</summary>
    [Authored] internal float m_TransitionTime = 0.25f;
    [Authored] internal Label m_BodyText;

    private bool m_Dismissing;

    public static void Open()
    {
        SceneManager.Instance.PushScene(ScenePaths.kVIPInfoModal);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    public void Populate() => VIPBodyTexts.Write(m_BodyText, "VIPInfoModal:EventBody", "VIPInfoModal:Body");

    public void DismissModal()
    {
        // A second call during the fade would pop the scene twice.
        if (m_Dismissing)
            return;
        m_Dismissing = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Fade(0).OnEnd(() => SceneManager.Instance.PopScene(SceneObject.Scene, true));
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        Populate();
        // The tween starts from the present alpha, so without this there would be no visible fade.
        // The component needs a CanvasGroup beside it.
        GetComponent<CanvasGroup>()!.Alpha = 0;
        Fade(1);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_tap_open");
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private Tween Fade(float alpha) => GetComponent<CanvasGroup>()!.TweenAlpha(alpha, m_TransitionTime).InRealTime();
}
