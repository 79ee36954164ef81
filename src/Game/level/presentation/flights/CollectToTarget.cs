/*
 * Plays the effects of a counter when a piece lands on it. CollectToHUD calls Greet, which calls
 * OnReached if the target has this component; that starts whichever flash animations, particles
 * and sound are set. The flash animations are hidden by Started, shown by Play and, if
 * hideAnimSequenceWhenFinished is set, hidden again by Frame once they have ended.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reaction of a HUD element when something lands on it.</summary>
public sealed class CollectToTarget : Component
{
    public FlashAnimController? animController;
    public CanvasFlashAnimController? canvasAnimController;
    public ParticleEmitter? particleController;
    /// <summary>
    /// Played one after the other by both flash animations; the last one is not looped.
    /// </summary>
    public string[] animLabels = [""];
    /// <summary>
    /// Concerns the flash animations only, as the particles get their own end behaviour in
    /// OnReached.
    /// </summary>
    public bool hideAnimSequenceWhenFinished;
    public string audioEvent = "";

    /// <summary>Plays the target's reactions: this component, a pulse animation, or both.</summary>
    /// <returns>Whether the target has this component.</returns>
    public static bool Greet(Transform target)
    {
        var (answer, pulse) = (target.GetComponent<CollectToTarget>(), target.GetComponent<PulseAnimation>());
        if (answer != null)
            answer.OnReached();
        if (pulse != null)
            pulse.Play();
        // A pulse alone doesn't count: it is played, but CollectToHUD then adds its burst
        // animation.
        return answer != null;
    }

    public void OnReached()
    {
        Play(animController);
        Play(canvasAnimController);
        if (particleController != null)
        {
            particleController.End = EmitterEnd.SwitchOff;
            // Needed because ReplaceFlashAnimWithParticleSystem leaves the effect inactive until
            // the first landing.
            particleController.SceneObject.IsActive = true;
            particleController.Play();
        }
        if (audioEvent != "")
            AudioManager.Instance.PlaySound(audioEvent);
    }

    /// <param name="effect">Copy of the effect, which this component takes over.</param>
    public void ReplaceFlashAnimWithParticleSystem(SceneObject effect)
    {
        // Keeps the effect from showing before something lands.
        effect.IsActive = false;
        effect.SetParent(SceneObject, keepWorld: false);
        (animController, canvasAnimController) = (null, null);
        // Looked up on the effect's own object. If it has no emitter, only the sound is left as a
        // reaction.
        particleController = effect.GetComponent<ParticleEmitter>();
    }

    protected override void Started()
    {
        SceneNodeView.SetActive(animController, false);
        SceneNodeView.SetActive(canvasAnimController, false);
    }

    protected override void Frame()
    {
        HideIfEnded(animController);
        HideIfEnded(canvasAnimController);
    }

    private void Play(AFlashAnimController? player)
    {
        if (player == null)
            return;
        // The object may have been hidden by Started or after its previous run.
        player.SceneObject.IsActive = true;
        player.PlaySequence(animLabels, willLoopFinalLabel: false);
    }

    private void HideIfEnded(AFlashAnimController? player)
    {
        if (hideAnimSequenceWhenFinished && player != null && player.IsEnded)
            player.SceneObject.IsActive = false;
    }
}
