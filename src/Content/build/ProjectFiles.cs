namespace Marrowick.Content;

/// <summary>Plain files of this project, always in the same order.</summary>
/// <param name="folder">Folder of the project.</param>
internal sealed class ProjectFiles(string folder)
{
    /// <summary>Paths relative to the project folder, as messages show them.</summary>
    private readonly string[] m_All =
    [
        .. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal),
    ];

    /// <param name="end">End of the path, such as "/texts/en.txt" or ".json".</param>
    public IEnumerable<string> Find(string end) =>
        m_All.Where(file => $"/{file}".EndsWith(end, StringComparison.Ordinal));

    /// <summary>Finds files in every folder of this name, at any depth.</summary>
    public IEnumerable<string> FindIn(string name, string end) =>
        Find(end).Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == name);

    public string PathOf(string file) => Path.Combine(folder, file);

    public string Read(string file) => File.ReadAllText(PathOf(file));

    /// <summary>Skips comments, which begin with #.</summary>
    public IEnumerable<string> ReadLines(string file) =>
        File.ReadLines(PathOf(file)).Where(line => line is not ("" or ['#', ..]));
}
