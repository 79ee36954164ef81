/*
 * Fades the current music to a target volume. OnActivate records the starting volume, and OnStep
 * adds up frame time and interpolates until tweenTime has passed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeAudioMusicVolumeNode(AudioMusicVolumeNode node)
    : RuntimeBaseNode<AudioMusicVolumeNode>(node)
{
    private float m_StartVolume;
    private float m_T;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_StartVolume = MusicManager.Instance.CurrentMusicEvent?.Volume ?? Node.targetVolume;
        m_T = 0;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        m_T += Runtime.Clock.FrameTime;
        // Without music there is nothing to fade.
        if (MusicManager.Instance.CurrentMusicEvent is { } music)
        {
            if (m_T < Node.tweenTime)
            {
                var share = ValueTween.Get(m_T / Node.tweenTime, Node.tweenType);
                // From 1 to 0.2, a share of 0.5 gives 1 + 0.5 * (0.2 - 1) = 0.6.
                music.Volume = m_StartVolume + share * (Node.targetVolume - m_StartVolume);
                return NodeStepResult.Busy;
            }
            // Lands exactly on the target. A tweenTime of 0 comes straight here, so there is no
            // division by it.
            music.Volume = Node.targetVolume;
        }
        return Finish(runtimeMapCutscene);
    }
}
