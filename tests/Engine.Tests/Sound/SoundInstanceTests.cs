/*
 * Checks the life of a sound instance from start to end, where its Stopped event is raised. The
 * host has neither recorder nor device here, so time advances only by Step, at 30 frames a second,
 * and ends can be foretold to the frame. The local Play starts a silent clip of one second and
 * writes its name and the frame of its end into m_Ends, which the tests compare.
 */
namespace Marrowick.Engine.Tests;

/// <summary>Inaudible sounds advance by frames and end as usual.</summary>
public class SoundInstanceTests : SoundTest
{
    private readonly List<string> m_Ends = [];

    /// <summary>
    /// Leaves out the recorder of the base class, so nothing is rendered and the clock alone moves
    /// the sounds.
    /// </summary>
    protected override HostOptions Options() => new();

    [Fact]
    public void A_sound_ends_once_after_its_length()
    {
        Step();
        var sound = Play("first");
        Step(15);
        Assert.Equal(0.5, sound.Position, 1e-9);
        Assert.Equal(1, sound.Event.Length);
        Play("second");
        Step(14);
        Assert.Equal(SoundState.Playing, sound.State);
        Assert.Empty(m_Ends);

        Step(60);
        Assert.Equal(SoundState.Stopped, sound.State);
        sound.Start();
        Step(60);

        // The first sound starts in frame 1 and the second in frame 16, and each lasts 30 frames.
        // The restart in frame 90 ends in 120 and is reported by the same handler.
        Assert.Equal(["first at 31", "second at 46", "first at 120"], m_Ends);
    }

    [Fact]
    public void A_stopped_sound_ends_after_its_fade_or_at_once_while_it_is_paused()
    {
        Play("playing").Stop();
        var fading = Play("fading");
        // Each Play makes its own event, so this fade doesn't affect the other sounds.
        fading.Event.FadeOut = 0.5f;
        fading.Stop();
        var hurried = Play("hurried");
        hurried.Event.FadeOut = 5;
        hurried.Stop();
        var paused = Play("paused");
        paused.IsPaused = true;
        Step(5);
        Assert.Equal(SoundState.Stopping, fading.State);
        // Cuts short a fade of 5 s that has run for 5 frames. The end is still reported by the
        // next step, not within the call.
        hurried.Stop(atOnce: true);
        Step(35);
        Assert.Equal(["playing at 1", "hurried at 6", "fading at 15"], m_Ends);

        // A paused sound can't fade, so it ends with the next step. The second call must not cause
        // a second end.
        paused.Stop();
        paused.Stop();
        Step(40);

        Assert.Equal("paused at 41", m_Ends[^1]);
        Assert.Equal(4, m_Ends.Count);
    }

    [Fact]
    public void Sounds_wait_for_a_player_who_is_away()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        var sound = Play("first");
        Step(3);
        var before = sound.Position;
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        // Longer than the clip, so a sound that ran on without focus would be over by now.
        Step(100);
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step(2);

        Assert.Equal(before + 2 / 30.0, sound.Position, 0.01);
    }

    [Fact]
    public void What_is_missing_is_silent()
    {
        Assert.Null(Host.Sounds.Create(""));
        Assert.Null(Host.Sounds.Create("event:/nothing"));
        var gone = Steady(0, seconds: 1);
        gone.MarkGone();
        // One layer has a clip that is gone, the other has no take at all. The event can still be
        // created and started, and ends at once.
        var empty = Create(
            new SoundEvent { Path = "event:/Empty", Layers = { new SoundLayer(gone), new SoundLayer() } });
        empty.Stopped += () => m_Ends.Add("empty");
        empty.SetParameter("nothing", 1);
        Assert.Null(empty.GetParameter("nothing"));
        empty.Start();
        Step(2);
        Assert.Equal(["empty"], m_Ends);

        Assert.NotNull(Host.Sounds.Create("EVENT:/empty"));
        // Create names the bank after the path of its event, so the path also unloads it.
        Host.Sounds.Unload("event:/Empty");
        Assert.Null(Host.Sounds.Create("event:/empty"));
    }

    private SoundInstance Play(string name)
    {
        var sound = Create(Event(Steady(0, seconds: 1)));
        sound.Stopped += () => m_Ends.Add($"{name} at {Runtime.Clock.FrameNumber}");
        sound.Start();
        return sound;
    }
}
