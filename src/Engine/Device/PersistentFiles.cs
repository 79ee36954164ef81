using System.Buffers;

namespace Marrowick.Engine;

/// <summary>
/// Small files that are kept between runs, by name. A name can contain folders ("a/b") and start with a slash, but
/// cannot leave the persistent folder. Disk errors throw <see cref="IOException"/> or
/// <see cref="UnauthorizedAccessException"/>.
/// </summary>
public sealed class PersistentFiles
{
    /// <summary>Characters with a special meaning in file names of any system.</summary>
    private static readonly SearchValues<char> s_Refused =
        SearchValues.Create([.. Enumerable.Range(0, 32).Select(c => (char)c), .. "\\:*?\"<>|"]);

    private readonly string m_Folder;

    internal PersistentFiles(string folder)
    {
        m_Folder = Path.GetFullPath(folder);
        WholeFile.RemoveUnfinished(m_Folder);
    }

    /// <summary>Creates the file or replaces its whole content.</summary>
    public void Write(string name, ReadOnlySpan<byte> content) => WholeFile.Write(PathOf(name), content);

    /// <summary>Returns null when the file does not exist.</summary>
    public byte[]? Read(string name)
    {
        var path = PathOf(name);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    }

    public bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>Returns false when the file did not exist.</summary>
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
            // Windows ignores trailing dots and spaces, which would refer to another file.
            if (part.Length == 0 || part[^1] is '.' or ' ' || part.AsSpan().ContainsAny(s_Refused))
                throw new ArgumentException($"\"{name}\" is no name for a persistent file.", nameof(name));
        }
        return Path.Combine(m_Folder, relative);
    }
}
