using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Nell runs in, explains the game in a speech bubble, and comments on events during the game.</summary>
public abstract class ACharacterWalkInSpeechBubble : Component
{
    private const float SecondsToRead = 3;

    [Authored] internal PimsyWalkInSequence m_PimsyWalkInSequence = new();
    [Authored] internal string runAnimName = "TravelingFastSide";
    [Authored] internal string idleAnimName = "CinematicDetermined";
    [Authored] internal string sadAnimName = "CinematicWorried";

    private DelayedCallback? m_Hiding;

    protected abstract string FirstText { get; }

    /// <summary>Shows the bubble for some time.</summary>
    protected void ShowBubble(float seconds)
    {
        var bubble = m_PimsyWalkInSequence.m_SpeechBubble;
        if (bubble == null)
            return;
        SceneNodeView.SetActive(bubble, true);
        bubble.Show();
        HideLater(seconds);
    }

    /// <param name="locId">Null keeps the current text.</param>
    protected void React(string? locId, string animation)
    {
        var sequence = m_PimsyWalkInSequence;
        if (sequence.m_SpeechBubble == null)
            return;
        if (sequence.m_SpeechBubble.SceneObject.IsActiveInTree)
        {
            if (locId is not null && sequence.m_LocalizedText != null)
                sequence.m_LocalizedText.Localize(locId);
            sequence.m_SpeechBubble.Show();
            SkeletonUtils.Play(sequence.m_Pimsy, animation, isLooped: true, null);
        }
        HideLater();
    }

    /// <summary>Hides the bubble after this time, instead of when it was due.</summary>
    protected void HideLater(float seconds = SecondsToRead)
    {
        DelayedCallbackExecutor.Instance.Cancel(m_Hiding);
        m_Hiding = DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                var bubble = m_PimsyWalkInSequence.m_SpeechBubble;
                if (bubble != null && bubble.SceneObject.IsActiveInTree)
                    bubble.Hide();
            },
            seconds);
    }

    /// <summary>Called when she has arrived and says the first text.</summary>
    protected virtual void Arrived() { }

    protected override void Started()
    {
        Dress(m_PimsyWalkInSequence.m_Pimsy);
        StartRoutine(WalkIn());
        if (m_PimsyWalkInSequence.m_SpeechBubble != null)
            m_PimsyWalkInSequence.m_SpeechBubble.onHidden += Idle;
    }

    private static void Dress(SkeletonGraphic? figure)
    {
        if (figure == null || figure.GetComponent<ManualAvatarEquipsComponent>() == null)
            return;
        ManualAvatarEquipsComponent.InitializeFor(figure);
        AvatarEquipManager.Instance.DressOther(figure.SceneObject);
    }

    /// <summary>Waits until the loading screen has opened.</summary>
    private IEnumerator<Wait> WalkIn()
    {
        yield return Wait.Until(static () => !SceneManager.Instance.IsTransitioning);
        m_PimsyWalkInSequence.Play(FirstText, runAnimName, idleAnimName, Arrived);
    }

    private void Idle() => SkeletonUtils.Play(m_PimsyWalkInSequence.m_Pimsy, idleAnimName, isLooped: true, null);
}
