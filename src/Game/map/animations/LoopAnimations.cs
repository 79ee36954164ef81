/*
 * Runs two independent cycles on one object. When the final label of a sequence ends, PlayNext
 * draws another at random; meanwhile the FadeLater routine fades the object in and out for as long
 * as it runs. The sequences don't wait for the fades, so they also advance while the object is
 * hidden.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Alternately shows and hides a frame animation, with a different sequence each time.</summary>
public sealed class LoopAnimations : Component
{
    /// <summary>Seconds, like all times here.</summary>
    [Authored] internal float onTime = 5;

    [Authored] internal float offTime = 2;

    /// <summary>Starts hidden.</summary>
    [Authored] internal bool hideByDefault;

    [Authored] internal AnimationLabelSequence[] animationSequences = [];
    [Authored] internal float fadeTime = 1;

    private FlashAnimController? m_AnimController;

    /// <summary>
    /// Does nothing without a controller or sequences. The same sequence can be drawn twice in a
    /// row. The final label isn't looped, since its end is what leads to the next draw.
    /// </summary>
    public void PlayNext()
    {
        if (m_AnimController == null || animationSequences.Length == 0)
            return;
        var labels = animationSequences[Runtime.Random.Range(0, animationSequences.Length)].labels;
        // A missing label would end at once and trigger the next sequence immediately.
        if (m_AnimController.AssertFoundEachLabel(labels))
            m_AnimController.PlaySequence(labels, willLoopFinalLabel: false);
    }

    protected override void Created()
    {
        m_AnimController = GetComponent<FlashAnimController>();
        if (!hideByDefault)
            return;
        var fade = SceneObject.AddComponent<FadeInOut>();
        fade.InstantChage(fadeIn: false, includeChildren: true, fade.DestroySelf);
    }

    protected override void Enabled()
    {
        if (m_AnimController != null)
            m_AnimController.OnFinalLabelEndedEvent += OnFinalLabelEnded;
    }

    /// <summary>
    /// An object that starts hidden must first fade in, and a visible one must first fade out.
    /// </summary>
    protected override void Started() => StartRoutine(FadeLater(fadeIn: hideByDefault));

    protected override void Disabled()
    {
        if (m_AnimController != null)
            m_AnimController.OnFinalLabelEndedEvent -= OnFinalLabelEnded;
    }

    private IEnumerator<Wait> FadeLater(bool fadeIn)
    {
        while (true)
        {
            // The fade isn't awaited, so its time is part of the next wait. With the defaults, a
            // fade-out starts after 5 s and takes 1 s, and the fade-in starts 2 s after the
            // fade-out did, leaving about 1 s fully hidden.
            yield return Wait.Seconds(fadeIn ? offTime : onTime);
            var fade = SceneObject.AddComponent<FadeInOut>();
            fade.Init(fadeIn, fadeTime, includeChildren: true, fade.DestroySelf);
            fadeIn = !fadeIn;
        }
    }

    private void OnFinalLabelEnded(FlashAnimController controller, string label) => PlayNext();
}
