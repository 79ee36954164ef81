/*
 * Restarts the object's FlashAnimController each time its final label ends, after waiting for the
 * interval. The subscription lasts only while the component is enabled, and without a controller
 * nothing is looped.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loops a frame animation with a pause between runs.</summary>
public sealed class LoopAnimationWithDelay : Component
{
    /// <summary>Seconds.</summary>
    [Authored] internal float interval;

    /// <summary>Makes the animation fully visible at the start.</summary>
    [Authored] internal bool hideByDefault;

    private FlashAnimController? m_AnimController;

    protected override void Created()
    {
        m_AnimController = GetComponent<FlashAnimController>();
        if (!hideByDefault)
            return;
        // The fader is needed for this one change only, so it is given its own DestroySelf to be
        // removed afterwards.
        var fade = SceneObject.AddComponent<FadeInOut>();
        fade.InstantChage(fadeIn: true, includeChildren: true, fade.DestroySelf);
    }

    protected override void Enabled()
    {
        if (m_AnimController != null)
            m_AnimController.OnFinalLabelEndedEvent += OnFinalLabelEnded;
    }

    protected override void Disabled()
    {
        if (m_AnimController != null)
            m_AnimController.OnFinalLabelEndedEvent -= OnFinalLabelEnded;
    }

    private void OnFinalLabelEnded(FlashAnimController controller, string label) => StartRoutine(PlayLater());

    private IEnumerator<Wait> PlayLater()
    {
        yield return Wait.Seconds(interval);
        // Not null here, because only the controller's own event starts this routine.
        m_AnimController!.TryAutoPlay();
    }
}
