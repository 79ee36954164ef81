using System.Text.RegularExpressions;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Logs texts that are missing, untranslated, damaged by a translation, or shown nowhere.</summary>
internal sealed partial class TextCheck
{
    private readonly GameTexts m_Texts;

    /// <summary>Words that really are the same in English.</summary>
    private readonly string[] m_SameWords;

    /// <summary>Beginnings of ids whose screens are still to be built.</summary>
    private readonly string[] m_Awaited;

    private readonly HashSet<string> m_Asked =
        [.. CodeTexts.Of(typeof(TextCheck)), .. CodeTexts.Of(typeof(GameScenes))];

    public TextCheck(GameTexts texts, string folder)
    {
        m_Texts = texts;
        m_SameWords = ReadList(folder, "same.txt");
        m_Awaited = ReadList(folder, "awaited.txt");
    }

    private IEnumerable<TextFile> English => [m_Texts.BuiltIn[0], m_Texts.Served[0]];

    /// <summary>Says that a text will be shown, and answers whether there is one.</summary>
    public bool Ask(string id)
    {
        if (!Exists(id))
            return false;
        m_Asked.Add(id);
        return true;
    }

    public void CompareLanguages()
    {
        foreach (var files in new[] { m_Texts.BuiltIn, m_Texts.Served })
        {
            foreach (var file in files[1..])
                Compare(files[0], file);
        }
    }

    /// <summary>A text in the code that ends with a colon asks for all ids that go on from there.</summary>
    public void CheckUse()
    {
        var beginnings = m_Asked.Where(asked => asked.EndsWith(':')).ToArray();
        var idle = new List<string>();
        foreach (var file in English)
        {
            foreach (var id in file.Texts.Keys.Where(id => !m_Asked.Contains(id) && !beginnings.Any(id.StartsWith)))
            {
                idle.Add(id);
                if (!m_Awaited.Any(id.StartsWith))
                    file.Report(id, "this text is shown nowhere");
            }
        }
        foreach (var arrived in m_Awaited.Where(beginning => !idle.Exists(id => id.StartsWith(beginning))))
            Log.Error($"awaited.txt: {arrived}: all of it is shown now, so this line can go.");

        var families = English.SelectMany(file => file.Texts.Keys).Select(FamilyOf).ToHashSet();
        foreach (var id in m_Asked.Where(asked => Id().IsMatch(asked) && families.Contains(FamilyOf(asked))))
        {
            if (!Exists(id))
                Log.Error($"The code shows the text {id}, which is not there.");
        }
    }

    private static string[] ReadList(string folder, string name) =>
        [.. File.ReadLines(Path.Combine(folder, name)).Where(line => !line.StartsWith('#'))];

    private void Compare(TextFile english, TextFile other)
    {
        foreach (var (id, text) in english.Texts)
        {
            if (!other.Texts.TryGetValue(id, out var translation))
                other.Report(id, "this text is missing");
            else if (!Placeholders(text).SetEquals(Placeholders(translation)))
                other.Report(id, $"its placeholders are not those of \"{text}\"");
            else if (text == translation && Words(text) is var words && words.Any(char.IsLetter)
                && !m_SameWords.Contains(words))
                other.Report(id, $"\"{text}\" is still English");
        }
        foreach (var id in other.Texts.Keys.Except(english.Texts.Keys))
            other.Report(id, "English has no such text");
    }

    private bool Exists(string id) => English.Any(file => file.Texts.ContainsKey(id));

    private static string FamilyOf(string id) => id.StartsWith("LOC_") ? "LOC_" : id.Split(':')[0];

    private static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Value)];

    private static string Words(string text) => Placeholder().Replace(text, "").Trim();

    [GeneratedRegex(@"^(LOC_\w+|\w+(:\w+)+)$")]
    private static partial Regex Id();

    [GeneratedRegex(@"\[.*?\]|<.*?>|\$?\{.*?\}")]
    private static partial Regex Placeholder();
}
