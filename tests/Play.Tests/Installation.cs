/*
 * Gives a test its own copy of the shipped files, placed beside the temporary cache folder, and
 * hands out Folders that point to it. The first folders stay the source, so Install can bring back
 * a single file.
 */
using Marrowick.Engine;

namespace Marrowick.Play.Tests;

/// <summary>The game's folders, with a copy of the shipped files that a test may damage.</summary>
internal sealed class Installation : IDisposable
{
    private readonly Folders m_Original = Folders.Temporary();

    public Installation()
    {
        Folders = m_Original with { Shipped = Path.GetFullPath(Path.Combine(m_Original.Cache, "..", "shipped")) };
        foreach (var file in Directory.GetFiles(m_Original.Shipped, "*", SearchOption.AllDirectories))
            Install(Path.GetRelativePath(m_Original.Shipped, file));
    }

    public Folders Folders { get; }

    public void Dispose() => m_Original.RemoveTemporary();

    public string PathOf(string file) => Path.Combine(Folders.Shipped, file);

    /// <summary>
    /// File.Copy refuses to overwrite, so a file must be deleted before it is installed again.
    /// </summary>
    public void Install(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.Copy(Path.Combine(m_Original.Shipped, file), PathOf(file));
    }
}
