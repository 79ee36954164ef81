using System.Text.RegularExpressions;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Texts of all features in one language. Lines are "id=text"; \n in a text is a line break, and lines that begin with
/// # are comments.
/// </summary>
internal sealed partial class LanguageTexts
{
    private readonly Dictionary<string, string> m_Files = [];
    private readonly OrderedDictionary<string, string> m_Texts = [];

    /// <param name="folder">Name of the folders that contain the texts.</param>
    public LanguageTexts(ProjectFiles files, string folder, string language)
    {
        Language = language;
        foreach (var file in files.Find($"/{folder}/{language}.txt"))
        {
            foreach (var line in files.ReadLines(file))
                Add(line, file);
        }
    }

    public string Language { get; }

    public IReadOnlyDictionary<string, string> All => m_Texts;

    public void Report(string id, string problem) => Report(m_Files[id], id, problem);

    /// <summary>Reports a text that only exists in another language.</summary>
    public void ReportMissing(string id, LanguageTexts other)
    {
        var file = Path.Combine(Path.GetDirectoryName(other.m_Files[id])!, $"{Language}.txt").Replace('\\', '/');
        Report(file, id, "this text is missing");
    }

    private static void Report(string file, string id, string problem) => Log.Error($"{file}: {id}: {problem}.");

    private void Add(string line, string file)
    {
        if (line.Split('=', 2, StringSplitOptions.TrimEntries) is not [{ Length: > 0 } id, { Length: > 0 } text])
            Report(file, line, "this is no id with a text");
        else if (line.EndsWith(' '))
            Report(file, id, "the space at its end would be lost");
        else if (!m_Files.TryAdd(id, file))
            Report(file, id, $"this id is in {m_Files[id]} too");
        else
            m_Texts.Add(id, SpaceBeforeMark().Replace(text, "\u202F"));
    }

    /// <summary>
    /// Some languages put a space before a punctuation mark, and inside quotation marks. It must be a non-breaking one,
    /// or a line may begin with the mark, or end with an opening one.
    /// </summary>
    [GeneratedRegex(" (?=[!?:;%…»])|(?<=«) ")]
    private static partial Regex SpaceBeforeMark();
}
