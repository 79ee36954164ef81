using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Folder that caches results of slow steps, so that only changed input is processed again. Several builds may use it
/// at once.
/// </summary>
internal sealed class BuildCache(string folder)
{
    /// <summary>Unused files are deleted after this time.</summary>
    private static readonly TimeSpan s_Lifetime = TimeSpan.FromDays(14);

    private readonly DateTime m_Now = new SystemTime().UtcDate.UtcDateTime;

    /// <summary>Locks of the requested files. A second request for the same file waits for the first.</summary>
    private readonly ConcurrentDictionary<string, Lock> m_Used = [];
    private int m_MadeCount;

    /// <summary>Number of cache misses.</summary>
    public int MadeCount => m_MadeCount;

    public int UsedCount => m_Used.Count;

    /// <summary>Thread-safe.</summary>
    /// <param name="facts">Everything that the result depends on; part of the cache key.</param>
    public T Get<T>(string name, string facts, Func<T> make, Action<T, Stream> write, Func<Stream, T> read)
    {
        var hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(facts)).AsSpan(0, 12));
        var file = Path.Combine(folder, $"{name}-{hash}");
        lock (m_Used.GetOrAdd(file, static _ => new Lock()))
            return TryRead(file, read, out var known) ? known : Keep(file, make(), write);
    }

    /// <summary>Deletes files that no build has used for <see cref="s_Lifetime"/>.</summary>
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
        // Written to a draft and then renamed: other builds may read or write the same file.
        var draft = $"{file}.{Guid.NewGuid():N}";
        using (var stream = new ZLibStream(File.Create(draft), CompressionLevel.Fastest))
            write(made, stream);
        File.Move(draft, file, overwrite: true);
        return made;
    }

    /// <summary>Returns false for a missing or damaged file.</summary>
    private bool TryRead<T>(string file, Func<Stream, T> read, [MaybeNullWhen(false)] out T known)
    {
        known = default;
        if (!File.Exists(file))
            return false;
        try
        {
            File.SetLastWriteTimeUtc(file, m_Now);
            // The checksum is at the end of the file. Unpacking twice is faster than allocating memory for the whole
            // file.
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
