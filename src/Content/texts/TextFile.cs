using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Lines "id=text"; \n in a text breaks the line, and lines that begin with # are for people.</summary>
internal sealed class TextFile
{
    private readonly OrderedDictionary<string, string> m_Texts = [];

    public TextFile(string folder, string language, string name)
    {
        Name = $"{language}/{name}";
        var file = Path.Combine(folder, language, name);
        foreach (var line in File.Exists(file) ? File.ReadLines(file) : [])
        {
            if (line is "" or ['#', ..])
                continue;
            if (line.Split('=', 2) is not [{ Length: > 0 } id, { Length: > 0 } text])
                Report(line, "this is no id with a text");
            else if (!m_Texts.TryAdd(id, text))
                Report(id, "this id is there twice");
        }
    }

    public string Name { get; }

    public IReadOnlyDictionary<string, string> Texts => m_Texts;

    public void Report(string id, string problem) => Log.Error($"{Name}: {id}: {problem}.");
}
