namespace Marrowick.Game;

public sealed class RuntimeAudioMusicStateNode(AudioMusicStateNode node) : RuntimeBaseNode<AudioMusicStateNode>(node)
{
    /// <summary>Before the scene began.</summary>
    private readonly MusicManager.MusicState previousMusicState = MusicManager.Instance.CurrentMusicState;

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var state = runtimeMapCutscene.Read(Node.musicStateParam).musicStateValue;
        if (state != MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(state);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(state));
        runtimeMapCutscene.AddCleanupAction(() =>
        {
            if (Node.resetMusicState && previousMusicState != MusicManager.MusicState.NONE)
                MusicManager.Instance.PlayMusicState(previousMusicState);
        });
        return Finish(runtimeMapCutscene);
    }
}
