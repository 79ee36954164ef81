using System.Text.RegularExpressions;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Lines "id=text"; \n in a text breaks the line, and lines that begin with # are for people.</summary>
internal sealed partial class TextFile
{
    private readonly string m_Place;
    private readonly OrderedDictionary<string, string> m_Texts = [];

    public TextFile(string folder, string language, string name)
    {
        Language = language;
        m_Place = $"{language}/{name}";
        foreach (var line in File.ReadLines(Path.Combine(folder, language, name)))
        {
            if (line is "" or ['#', ..])
                continue;
            if (line.Split('=', 2, StringSplitOptions.TrimEntries) is not [{ Length: > 0 } id, { Length: > 0 } text])
                Report(line, "this is no id with a text");
            else if (!m_Texts.TryAdd(id, SpaceBeforeMark().Replace(text, "\u202F")))
                Report(id, "this id is there twice");
        }
    }

    public string Language { get; }

    public IReadOnlyDictionary<string, string> Texts => m_Texts;

    public void Report(string id, string problem) => Log.Error($"{m_Place}: {id}: {problem}.");

    /// <summary>Some languages put a space before a mark. It must not break, or a line begins with the mark.</summary>
    [GeneratedRegex(" (?=[!?:;%…])")]
    private static partial Regex SpaceBeforeMark();
}
