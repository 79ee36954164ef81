using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>A folder of things that took long to make, so that only what has changed is made again.</summary>
internal sealed class BuildCache(string folder)
{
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
            return File.Exists(file) && TryRead(file, read, out var known) ? known : Keep(file, make(), write);
    }

    /// <summary>Ends what nobody has asked for.</summary>
    public void Tidy()
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.EnumerateFiles(folder).Where(file => !m_Used.ContainsKey(file)))
            File.Delete(file);
    }

    private T Keep<T>(string file, T made, Action<T, Stream> write)
    {
        Interlocked.Increment(ref m_MadeCount);
        Directory.CreateDirectory(folder);
        // Whoever is stopped while writing leaves no half file behind.
        var draft = file + ".draft";
        using (var stream = new ZLibStream(File.Create(draft), CompressionLevel.Fastest))
            write(made, stream);
        File.Move(draft, file, overwrite: true);
        return made;
    }

    /// <summary>False for a damaged file.</summary>
    private static bool TryRead<T>(string file, Func<Stream, T> read, [MaybeNullWhen(false)] out T known)
    {
        try
        {
            // The check sum stands at its end. Unpacking twice is quicker than finding room for all of it.
            using var trial = Open(file);
            trial.CopyTo(Stream.Null);
            using var stream = Open(file);
            known = read(stream);
            return true;
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException)
        {
            Log.Info($"{file} is damaged: {fault.Message}");
            known = default;
            return false;
        }
    }

    private static ZLibStream Open(string file) => new(File.OpenRead(file), CompressionMode.Decompress);
}
