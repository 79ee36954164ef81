using System.Buffers;

namespace Marrowick.Engine;

/// <summary>
/// Small files that outlive the run, by name. A name may hold folders ("a/b") and start with a slash; it cannot lead
/// out of the persistent folder. A disk that refuses throws <see cref="IOException"/> or
/// <see cref="UnauthorizedAccessException"/>.
/// </summary>
public sealed class PersistentFiles
{
    /// <summary>What some system gives a meaning of its own.</summary>
    private static readonly SearchValues<char> s_Refused =
        SearchValues.Create([.. Enumerable.Range(0, 32).Select(c => (char)c), .. "\\:*?\"<>|"]);

    private readonly string m_Folder;

    internal PersistentFiles(string folder)
    {
        m_Folder = Path.GetFullPath(folder);
        WholeFile.RemoveUnfinished(m_Folder);
    }

    /// <summary>Makes the file or exchanges its content as a whole.</summary>
    public void Write(string name, ReadOnlySpan<byte> content) => WholeFile.Write(PathOf(name), content);

    /// <summary>Null when there is no such file.</summary>
    public byte[]? Read(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Answers whether the file was there.</summary>
    public bool Delete(string name)
    {
        var path = PathOf(name);
        if (!File.Exists(path))
            return false;
        File.Delete(path);
        return true;
    }

    private string PathOf(string name)
    {
        var relative = name.StartsWith('/') ? name[1..] : name;
        foreach (var part in relative.Split('/'))
        {
            // Some systems drop dots and blanks at an end, so that another file would be meant.
            if (part.Length == 0 || part[^1] is '.' or ' ' || part.AsSpan().ContainsAny(s_Refused))
                throw new ArgumentException($"\"{name}\" is no name for a persistent file.", nameof(name));
        }
        return Path.Combine(m_Folder, relative);
    }
}
