using System.Collections.Concurrent;

namespace Marrowick.Engine;

/// <summary>
/// Decodes clips on a separate thread: first those that are playing, then those that may be played soon.
/// </summary>
internal sealed class SoundDecoder : IDisposable
{
    /// <summary>In milliseconds. Each round decodes much more than this.</summary>
    private const int Pause = 50;

    private readonly AutoResetEvent m_Wake = new(false);
    private readonly ConcurrentQueue<SoundSource> m_New = new();
    private readonly ConcurrentQueue<SoundClip> m_Soon = new();
    private readonly List<SoundSource> m_Sources = [];
    private readonly Thread m_Thread;
    private volatile bool m_IsClosed;

    public SoundDecoder()
    {
        m_Thread = new Thread(Run) { Name = "Sound decoder", IsBackground = true };
        m_Thread.Start();
    }

    public void Serve(IEnumerable<SoundSource> sources)
    {
        foreach (var source in sources)
            m_New.Enqueue(source);
        Wake();
    }

    /// <summary>Decodes short clips in advance, so that they can start at once.</summary>
    public void DecodeSoon(IEnumerable<SoundClip> clips)
    {
        foreach (var clip in clips)
            m_Soon.Enqueue(clip);
        Wake();
    }

    /// <summary>Called when a playback position has jumped.</summary>
    public void Wake() => m_Wake.Set();

    public void Dispose()
    {
        m_IsClosed = true;
        Wake();
        m_Thread.Join();
        m_Wake.Dispose();
    }

    private void Run()
    {
        while (!m_IsClosed)
        {
            while (m_New.TryDequeue(out var source))
                m_Sources.Add(source);
            m_Sources.RemoveAll(static source => source.IsClosed);
            m_Sources.ForEach(static source => source.Prepare());
            if (m_Soon.TryDequeue(out var clip))
                new HeldSound(clip, isServed: true).Prepare();
            else
                m_Wake.WaitOne(m_Sources.Count > 0 ? Pause : Timeout.Infinite);
        }
    }
}
