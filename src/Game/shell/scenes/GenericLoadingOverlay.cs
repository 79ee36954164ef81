/*
 * Runs a loading cover through a small state machine that Frame advances by counting down the time
 * left in the current state. Create makes the object, Show starts the delay or the fade-in, and
 * Remove starts the fade-out, after which the object destroys itself. Alpha is derived from state
 * and time left, so each change of either is followed by ShowAlpha. A removed overlay is not
 * reused.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Covers the screen while something is loading. Appears only after a delay. Durations are in seconds.
/// </summary>
public sealed class GenericLoadingOverlay : Component
{
    public static readonly AssetPath kPrefabPath = new("bundle_base", "GenericLoadingOverlay");

    [Authored] internal Canvas m_Canvas;
    [Authored] internal CanvasGroup m_CanvasGroup;

    private float m_FadeInTime;
    private float m_FadeOutTime;
    private float m_StateTimeLeft;

    public enum State
    {
        NotShowing = 0,
        PreFadeInDelay = 1,
        FadingIn = 2,
        Displaying = 3,
        FadingOut = 4,
        Destroyed = 5,
    }

    public State CurrentState { get; private set; }

    /// <summary>
    /// With a fade-in of 0.5 seconds and 0.2 left, this gives 0.6. The division for fading out
    /// needs no check for zero, because Remove enters that state only with a positive duration.
    /// </summary>
    private float Alpha => CurrentState switch
    {
        State.FadingIn => m_FadeInTime > 0 ? Math.Clamp(1 - m_StateTimeLeft / m_FadeInTime, 0, 1) : 1,
        State.Displaying => 1,
        State.FadingOut => Math.Clamp(m_StateTimeLeft / m_FadeOutTime, 0, 1),
        _ => 0,
    };

    /// <summary>Returns null when the prefab cannot be loaded.</summary>
    public static GenericLoadingOverlay? Create()
    {
        var made = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            kPrefabPath, instantiateIfPrefab: true, failSilently: false);
        return made == null ? null : made.GetComponent<GenericLoadingOverlay>();
    }

    public void Show(float fadeInDelay, float fadeInTime)
    {
        (m_FadeInTime, m_FadeOutTime) = (fadeInTime, -1);
        if (fadeInDelay > 0)
            Enter(State.PreFadeInDelay, fadeInDelay);
        else
            Enter(State.FadingIn, fadeInTime);
        m_Canvas.IsEnabled = true;
    }

    /// <summary>Fades out from the current alpha.</summary>
    public void Remove(float fadeOutTime)
    {
        if (CurrentState == State.Destroyed)
            return;
        // Must be computed before m_FadeOutTime changes, since Alpha reads that field during a
        // fade-out. At an alpha of 0.6, a fade-out of 1 second starts with 0.6 seconds left, so
        // the brightness does not jump. During the initial delay alpha is 0, and the overlay ends
        // at once.
        var timeLeft = fadeOutTime * Alpha;
        m_FadeOutTime = fadeOutTime;
        if (timeLeft > 0)
            Enter(State.FadingOut, timeLeft);
        else
            End();
    }

    protected override void Created()
    {
        Enter(State.NotShowing, 0);
        m_Canvas.IsEnabled = false;
    }

    protected override void Frame()
    {
        // The other states have no time limit and wait for Show or Remove.
        if (CurrentState is not (State.PreFadeInDelay or State.FadingIn or State.FadingOut))
            return;
        m_StateTimeLeft -= Runtime.Clock.FrameTime;
        if (m_StateTimeLeft > 0)
            ShowAlpha();
        else if (CurrentState == State.PreFadeInDelay)
            Enter(State.FadingIn, m_FadeInTime);
        else if (CurrentState == State.FadingIn)
            Enter(State.Displaying, 0);
        else
            End();
    }

    private void Enter(State state, float timeLeft)
    {
        (CurrentState, m_StateTimeLeft) = (state, timeLeft);
        ShowAlpha();
    }

    private void End()
    {
        Enter(State.Destroyed, 0);
        m_Canvas.IsEnabled = false;
        SceneObject.Destroy();
    }

    private void ShowAlpha() => m_CanvasGroup.Alpha = Alpha;
}
