using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// A folder of things that took long to make, so that only what has changed is made again. Any number of builds may use
/// it at the same time.
/// </summary>
internal sealed class BuildCache(string folder)
{
    /// <summary>How long a file stays that no build uses.</summary>
    private static readonly TimeSpan s_Lifetime = TimeSpan.FromDays(14);

    private readonly DateTime m_Now = new SystemTime().UtcDate.UtcDateTime;

    /// <summary>The files that were asked for. Of two who ask for the same, the second waits for the first.</summary>
    private readonly ConcurrentDictionary<string, Lock> m_Used = [];
    private int m_MadeCount;

    /// <summary>How many were not there yet.</summary>
    public int MadeCount => m_MadeCount;

    public int UsedCount => m_Used.Count;

    /// <summary>From any thread.</summary>
    /// <param name="facts">All that the thing is made of.</param>
    public T Get<T>(string name, string facts, Func<T> make, Action<T, Stream> write, Func<Stream, T> read)
    {
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(facts)).AsSpan(0, 12));
        var file = Path.Combine(folder, $"{name}-{hash}");
        lock (m_Used.GetOrAdd(file, static _ => new Lock()))
            return TryRead(file, read, out var known) ? known : Keep(file, make(), write);
    }

    /// <summary>Deletes what no build has used for long.</summary>
    public void Tidy()
    {
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles())
        {
            if (file.LastWriteTimeUtc < m_Now - s_Lifetime)
                file.Delete();
        }
    }

    private T Keep<T>(string file, T made, Action<T, Stream> write)
    {
        Interlocked.Increment(ref m_MadeCount);
        Directory.CreateDirectory(folder);
        // Other builds see the whole file or none, and may be writing the same one.
        var draft = $"{file}.{Guid.NewGuid():N}";
        using (var stream = new ZLibStream(File.Create(draft), CompressionLevel.Fastest))
            write(made, stream);
        File.Move(draft, file, overwrite: true);
        return made;
    }

    /// <summary>False for a missing or damaged file.</summary>
    private bool TryRead<T>(string file, Func<Stream, T> read, [MaybeNullWhen(false)] out T known)
    {
        known = default;
        if (!File.Exists(file))
            return false;
        try
        {
            File.SetLastWriteTimeUtc(file, m_Now);
            // The check sum stands at its end. Unpacking twice is quicker than finding room for all of it.
            using var trial = Open(file);
            trial.CopyTo(Stream.Null);
            using var stream = Open(file);
            known = read(stream);
            return true;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            Log.Info($"{file} cannot be used: {fault.Message}");
            return false;
        }
    }

    private static ZLibStream Open(string file) => new(File.OpenRead(file), CompressionMode.Decompress);
}
