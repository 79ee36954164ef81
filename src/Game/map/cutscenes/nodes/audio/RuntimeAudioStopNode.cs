/*
 * Stops the sound that the node's parameter refers to, if there is one, and finishes in the same
 * step.
 */
namespace Marrowick.Game;

public sealed class RuntimeAudioStopNode(AudioStopNode node) : RuntimeBaseNode<AudioStopNode>(node)
{
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        runtimeMapCutscene.ReadOrNull(Node.audioEventInstance, nullOk: true)?.audioEventInstanceValue
            ?.Stop(Node.stopDuration);
        return Finish(runtimeMapCutscene);
    }
}
