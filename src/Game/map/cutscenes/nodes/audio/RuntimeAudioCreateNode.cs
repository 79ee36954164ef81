/*
 * Starts a sound, binds it by name for other nodes and finishes in the same step, leaving the
 * sound to play on until it ends or cleanup fades it out.
 */
namespace Marrowick.Game;

public sealed class RuntimeAudioCreateNode(AudioCreateNode node) : RuntimeBaseNode<AudioCreateNode>(node)
{
    /// <summary>Fade-out time, in seconds, of sounds still playing at the end of the cutscene.</summary>
    private const float FadeTime = 3;

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var source = runtimeMapCutscene.Read(Node.attachTo).gameObjectValue;
        var path = runtimeMapCutscene.Read(Node.soundParam).fmodEventRefValue;
        // Turns an object that merely compares equal to null into a true null reference.
        var sound = AudioManager.Instance.PlaySound(path, obj: source == null ? null : source);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(sound));
        runtimeMapCutscene.AddCleanupAction(() => sound?.Stop(FadeTime));
        return Finish(runtimeMapCutscene);
    }
}
