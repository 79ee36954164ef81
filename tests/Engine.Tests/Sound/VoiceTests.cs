namespace Marrowick.Engine.Tests;

/// <summary>Sounds that nobody hears run by the frames and end all the same.</summary>
public class VoiceTests : EngineTest
{
    private readonly SoundClip m_Second = new(new float[Mixer.SampleRate * Mixer.Channels]);
    private readonly List<string> m_Ends = [];

    [Fact]
    public void A_voice_ends_once_after_its_length()
    {
        Step();
        var voice = Play("first");
        Step(15);
        Assert.Equal(0.5, voice.Position, 1e-9);
        Assert.Equal(1, voice.Clip.Length);
        Play("second");
        Step(14);
        Assert.True(voice.IsPlaying);
        Assert.Empty(m_Ends);

        Step(60);

        Assert.False(voice.IsPlaying);
        Assert.Equal(["first at 31", "second at 46"], m_Ends);
    }

    [Fact]
    public void A_stopped_voice_ends_in_the_next_frame_even_while_it_is_paused()
    {
        Play("playing").Stop();
        var paused = Play("paused");
        paused.IsPaused = true;
        Step(40);
        Assert.Equal(["playing at 1"], m_Ends);

        paused.Stop();
        paused.Stop();
        Step(40);

        Assert.Equal(["playing at 1", "paused at 41"], m_Ends);
    }

    [Fact]
    public void Sounds_wait_for_a_player_who_is_away()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        var voice = Play("first");
        Step(3);
        var before = voice.Position;
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        Step(100);
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step(2);

        Assert.Equal(before + 2 / 30.0, voice.Position, 0.01);
    }

    private Voice Play(string name)
    {
        var voice = Runtime.Mixer.Play(m_Second);
        voice.Ended += () => m_Ends.Add($"{name} at {Runtime.Clock.FrameNumber}");
        return voice;
    }
}
