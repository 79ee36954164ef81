/*
 * Checks who moves the sounds on: the device's thread, or the host's clock when there is no
 * working device. HandTime moves only when a test changes it, so a sound that ends while it stands
 * still was finished by the device. HandDevice has no thread and keeps the mixer, which lets a
 * test render blocks itself. The other tests open a real SDL device with a driver chosen
 * beforehand.
 */
using SDL;

namespace Marrowick.Engine.Tests;

/// <summary>
/// SDL's hints are shared by the whole process, so tests that use them must not run side by side.
/// Dispose resets the driver hint for those that follow.
/// </summary>
[Collection(nameof(SDL))]
public sealed class SoundDeviceTests : IDisposable
{
    private readonly HandTime m_Time = new();
    /// <summary>
    /// A tenth of a second of silence.
    /// </summary>
    private readonly SoundClip m_Clip = new(new float[Mixer.SampleRate / 10 * Mixer.Channels]);
    private readonly List<string> m_Warnings = [];
    private int m_Ends;

    public SoundDeviceTests() => Log.OpenBook().Written += (_, text) => m_Warnings.Add(text);

    [Fact]
    public void A_device_moves_the_sounds_whatever_the_clock_says()
    {
        // The driver has to be chosen before the host opens the device.
        Choose("dummy");
        using var host = Start(new SdlSoundDevice());
        Play(host);

        // The clock stands still, so only the device's thread can finish the sound.
        Assert.True(SpinWait.SpinUntil(() => StepOnce(host) && m_Ends > 0, TimeSpan.FromSeconds(20)));
        Assert.Empty(m_Warnings);
    }

    [Fact]
    public void Without_a_device_one_line_is_logged_and_sounds_end_in_silence()
    {
        Choose("none of these");
        using var host = Start(new SdlSoundDevice());
        Play(host);

        while (m_Ends == 0 && m_Time.Seconds < 10)
        {
            m_Time.Seconds += 0.004;
            host.Step();
        }
        // The sound may end up to two steps of 4 ms away from its length of 0.1 s.
        Assert.Equal(m_Clip.Length, m_Time.Seconds, 0.008);
        // One more step would show a second end.
        host.Step();

        Assert.Equal(1, m_Ends);
        Assert.StartsWith("No sound: ", Assert.Single(m_Warnings), StringComparison.Ordinal);
    }

    [Fact]
    public void When_a_device_dies_the_clock_takes_over()
    {
        var device = new HandDevice();
        using var host = Start(device);
        // The device asks for samples once and then never again, as if it had died.
        device.Mixer.Render(new float[100]);
        host.Step();
        Play(host);

        m_Time.Seconds += 0.9;
        host.Step();
        // The clip is long over by the clock, but 0.9 s without a request still counts as a slow
        // device. After 1.8 s the clock has taken over.
        Assert.Equal(0, m_Ends);
        m_Time.Seconds += 0.9;
        host.Step();
        Assert.Equal(1, m_Ends);
    }

    [Fact]
    public void Long_clips_are_decoded_beside_the_device_that_plays_them()
    {
        const int wave = 100;
        var device = new HandDevice();
        using var host = Start(device);
        var tone = SoundTest.Tone(Mixer.SampleRate / wave, 6 * Mixer.SampleRate);
        var music = Play(host, new SoundClip(VorbisFile.Make(tone), loopStart: 0));
        var heard = new float[Mixer.BlockLength * Mixer.Channels];
        // Decoding happens on another thread, so blocks are pulled until the sound has really
        // begun.
        SpinWait.SpinUntil(() => Pull() && music.State == SoundState.Playing, TimeSpan.FromSeconds(20));

        // The first block fades in.
        Pull();
        var wasteful = 0;
        for (var block = 1; block < 40; block++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Pull();
            // Counts blocks that allocated, not bytes. Only this thread is measured, so the
            // decoder's own allocations don't matter.
            wasteful += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
            // Samples alternate between left and right, so index 50 is the left one at place 25 of
            // the block.
            Assert.Equal(tone[block * Mixer.BlockLength + 25], heard[50], 0.01f);
        }
        // The runtime itself allocates occasionally, such as when two threads first compete for a lock.
        Assert.InRange(wasteful, 0, 3);

        bool Pull()
        {
            device.Mixer.Render(heard);
            return true;
        }
    }

    public void Dispose() => SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);

    private static void Choose(string driver) => SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, driver);

    private static bool StepOnce(EngineHost host)
    {
        // Always returns true so that it can stand in a condition in front of the actual check.
        host.Step();
        return true;
    }

    private EngineHost Start(ISoundDevice device) => new(new HostOptions { Time = m_Time, SoundDevice = device });

    private void Play(EngineHost host) => Play(host, m_Clip).Stopped += () => m_Ends++;

    private static SoundInstance Play(EngineHost host, SoundClip clip)
    {
        var sound = new SoundInstance(host.Sounds, new SoundEvent { Layers = { new SoundLayer(clip) } });
        sound.Start();
        return sound;
    }

    private sealed class HandDevice : ISoundDevice
    {
        public Mixer Mixer { get; private set; } = null!;

        public void Open(Mixer mixer) => Mixer = mixer;

        public void Dispose() { }
    }
}
