/*
 * Switches the music state in a single step, binds the state by name and, if the node asks for it,
 * restores the earlier state at cleanup.
 */
namespace Marrowick.Game;

public sealed class RuntimeAudioMusicStateNode(AudioMusicStateNode node) : RuntimeBaseNode<AudioMusicStateNode>(node)
{
    /// <summary>
    /// Captured when this object is created, and so before OnStep changes the music.
    /// </summary>
    private readonly MusicManager.MusicState m_PreviousMusicState = MusicManager.Instance.CurrentMusicState;

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var state = runtimeMapCutscene.Read(Node.musicStateParam).musicStateValue;
        // NONE leaves the music as it is, but is still bound below.
        if (state != MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(state);
        runtimeMapCutscene.SetRuntimeBinding(Node.bindingName, new BindingValue(state));
        runtimeMapCutscene.AddCleanupAction(() =>
        {
            if (Node.resetMusicState && m_PreviousMusicState != MusicManager.MusicState.NONE)
                MusicManager.Instance.PlayMusicState(m_PreviousMusicState);
        });
        return Finish(runtimeMapCutscene);
    }
}
