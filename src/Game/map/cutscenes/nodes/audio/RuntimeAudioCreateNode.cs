namespace Marrowick.Game;

public sealed class RuntimeAudioCreateNode(AudioCreateNode node) : RuntimeBaseNode<AudioCreateNode>(node)
{
    /// <summary>Seconds in which a sound goes that has outlasted its scene.</summary>
    private const float FadeTime = 3;

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var source = runtimeMapCutscene.Read(Node.attachTo).gameObjectValue;
        var path = runtimeMapCutscene.Read(Node.soundParam).fmodEventRefValue;
        var sound = AudioManager.Instance.PlaySound(path, obj: source == null ? null : source);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(sound));
        runtimeMapCutscene.AddCleanupAction(() => sound?.Stop(FadeTime));
        return Finish(runtimeMapCutscene);
    }
}
