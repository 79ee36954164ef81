/*
 * Plays an explanatory animation and closes its window on the button or the Android back button.
 * The back action is registered in Enabled and removed in Disabled, while Started hides the button
 * until Frame finds the animation far enough along.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains a shift. The button to continue appears after a delay.</summary>
public sealed class HowToPlay : Component
{
    public const string State = "how_to_play_1";

    /// <summary>Fraction of the animation after which the player can continue.</summary>
    private const float TimeToLook = 0.25f;

    [Authored] internal WindowMotion m_Window;
    [Authored] internal Button m_AdvanceButton;
    [Authored] internal Animator m_animator;

    public void OnAdvanceButtonPressed()
    {
        // Button and back action both lead here, so a second press during closing must not start
        // another close.
        if (!m_Window.IsClosing)
            m_Window.CloseThen(() => m_Window.LeaveScene());
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnAdvanceButtonPressed, false);

    protected override void Started()
    {
        SceneNodeView.SetActive(m_AdvanceButton, false);
        m_AdvanceButton.Clicked.Add(OnAdvanceButtonPressed);
    }

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAdvanceButtonPressed);

    protected override void Frame()
    {
        // The name is compared too, because progress in another state does not count. In a state
        // lasting 4 seconds, the button appears after 1.
        if (m_animator.CurrentState()?.Name == State && m_animator.GetNormalisedTime() >= TimeToLook)
            SceneNodeView.SetActive(m_AdvanceButton, true);
    }
}
