namespace Marrowick.Content;

/// <summary>The plain files of this project. The build finds them by their names, always in the same order.</summary>
/// <param name="folder">That of the project.</param>
internal sealed class ProjectFiles(string folder)
{
    /// <summary>Paths below that folder, as messages name them.</summary>
    private readonly string[] m_All =
    [
        .. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal),
    ];

    /// <param name="end">How the path ends, such as "/texts/en.txt" or ".json".</param>
    public IEnumerable<string> Find(string end) =>
        m_All.Where(file => $"/{file}".EndsWith(end, StringComparison.Ordinal));

    /// <summary>Those that lie in a folder of that name, wherever it is.</summary>
    public IEnumerable<string> FindIn(string name, string end) =>
        Find(end).Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == name);

    public string PathOf(string file) => Path.Combine(folder, file);

    public string Read(string file) => File.ReadAllText(PathOf(file));

    /// <summary>Without those that are for people only: they begin with #.</summary>
    public IEnumerable<string> ReadLines(string file) =>
        File.ReadLines(PathOf(file)).Where(line => line is not ("" or ['#', ..]));
}
