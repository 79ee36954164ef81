/*
 * Covers or reveals the screen with a particle wipe. OnActivate starts the music change and the
 * wipe together; OnStep waits for the shared controller, then plays the closing sounds and
 * finishes.
 */
namespace Marrowick.Game;

public sealed class RuntimeParticleWipeNode(ParticleWipeNode node) : RuntimeBaseNode<ParticleWipeNode>(node)
{
    private readonly WipeSounds m_Sounds = new(
        node.stingerSfx, node.musicState, node.activitySfx, node.delayedActivitySfxStart, node.activitySfxBindingName,
        node.restoreMusicVolumeIfDipped);

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var isOn = Node.wipeOnOff == ParticleWipeNode.WipeOnOff.ON;
        m_Sounds.HandleMusicTween(runtimeMapCutscene, isOn);
        ParticleScreenWipeController.Instance.DoWipe(
            isOn, Node.fadeColor, Node.fadeDelay, Node.fadeLength, Node.particleFXPrefab,
            WipeSounds.ReadText(runtimeMapCutscene, Node.textLocId), Node.textDelay);
        // Only covering needs a stop action, because a cutscene stopped afterwards would leave the
        // screen covered. It reveals the screen without delay, particles or text, but with the
        // same fade length.
        if (isOn)
            runtimeMapCutscene.AddStopAction(() => ParticleScreenWipeController.Instance.DoWipe(
                on: false, Node.fadeColor, 0, Node.fadeLength, null, "", 0));
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (ParticleScreenWipeController.Instance.isBusy)
            return NodeStepResult.Busy;
        m_Sounds.PlayAtEnd(runtimeMapCutscene);
        return Finish(runtimeMapCutscene);
    }
}
