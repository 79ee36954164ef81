using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeAudioMusicVolumeNode(AudioMusicVolumeNode node)
    : RuntimeBaseNode<AudioMusicVolumeNode>(node)
{
    private float startVolume;
    private float t;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        startVolume = MusicManager.Instance.CurrentMusicEvent?.Volume ?? Node.targetVolume;
        t = 0;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        t += Runtime.Clock.FrameTime;
        // Without music there is nothing to wait for.
        if (MusicManager.Instance.CurrentMusicEvent is { } music)
        {
            if (t < Node.tweenTime)
            {
                var share = ValueTween.Get(t / Node.tweenTime, Node.tweenType);
                music.Volume = startVolume + share * (Node.targetVolume - startVolume);
                return NodeStepResult.Busy;
            }
            music.Volume = Node.targetVolume;
        }
        return Finish(runtimeMapCutscene);
    }
}
