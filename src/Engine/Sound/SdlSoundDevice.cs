/*
 * Feeds SDL from the mixer: opening passes a handle to the mixer along with the callback, which
 * turns it back into the mixer and renders from it. The allocated handle also marks that there is
 * something to undo, so disposing twice does nothing.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Marrowick.Engine;

/// <summary>Plays through the system's default device, and follows when the user changes it.</summary>
public sealed unsafe class SdlSoundDevice : ISoundDevice
{
    private SDL_AudioStream* m_Stream;
    private GCHandle m_Mixer;

    public void Open(Mixer mixer)
    {
        if (TryOpen(mixer))
            return;
        // Logged before the clean-up, because further SDL calls may replace the error text.
        Log.Warning($"No sound: {SDL3.SDL_GetError()}.");
        Dispose();
    }

    public void Dispose()
    {
        if (!m_Mixer.IsAllocated)
            return;
        // Goes before the handle is freed, because the callback resolves that handle for as long
        // as the stream exists.
        SDL3.SDL_DestroyAudioStream(m_Stream);
        m_Stream = null;
        m_Mixer.Free();
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool TryOpen(Mixer mixer)
    {
        using var quiet = new QuietConsole();
        if (!SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;

        var form = new SDL_AudioSpec
        {
            format = SDL3.SDL_AUDIO_F32,
            channels = Mixer.Channels,
            freq = Mixer.SampleRate,
        };
        m_Mixer = GCHandle.Alloc(mixer);
        m_Stream = SDL3.SDL_OpenAudioDeviceStream(
            SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Pull, GCHandle.ToIntPtr(m_Mixer));
        // SDL opens the device paused, so nothing is pulled until it is resumed.
        return m_Stream is not null && SDL3.SDL_ResumeAudioStreamDevice(m_Stream);
    }

    /// <summary>Called on the device's thread when it needs samples.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Pull(IntPtr mixer, SDL_AudioStream* stream, int bytesNeeded, int bytesAsked)
    {
        const int Most = 1024;
        var source = (Mixer)GCHandle.FromIntPtr(mixer).Target!;
        var samples = stackalloc float[Most];
        // Each round adds 4096 bytes. A request for 5000 takes two, and the surplus of 3192 stays
        // queued in the stream.
        while (bytesNeeded > 0)
        {
            source.Render(new Span<float>(samples, Most));
            SDL3.SDL_PutAudioStreamData(stream, (IntPtr)samples, Most * sizeof(float));
            bytesNeeded -= Most * sizeof(float);
        }
    }
}
