/*
 * Loads the music bank and sets the music state, then runs two chains from that step: one lowers
 * the music and raises it again, the other plays a sound for a while.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SoundCutscene() : CutsceneSample("Sounds")
{
    public override void Write(GraphStep start, SampleThings things)
    {
        var bank = start.Then(new AudioBankLoaderNode { bankName = SoundPlan.Music })
            .Then(new AudioMusicStateNode
            {
                musicStateParam = Param.Of(MusicManager.MusicState.MapMellow), bindingName = "music",
                resetMusicState = true,
            });
        bank.Then(new AudioMusicVolumeNode { targetVolume = 0.3f, tweenTime = 0.6f })
            .Then(new AudioMusicVolumeNode { targetVolume = 1 });
        // The sound is attached to the "stage" input. The binding "saw" hands the running sound to
        // the stop node half a second later.
        bank.Then(new AudioCreateNode
        {
            soundParam = Param.Of("event:/sfx/map/ambience/sawing"), attachTo = Param.From("stage"),
            bindingName = "saw",
        }).Wait(0.5f).Then(new AudioStopNode { audioEventInstance = Param.From("saw"), stopDuration = 0.3f });
    }
}
