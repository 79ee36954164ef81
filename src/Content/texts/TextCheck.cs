/*
 * Compares the languages with English and finds out which texts the game uses. m_Asked begins with
 * the string literals of two assemblies and grows with each successful Ask, be it from CheckScenes
 * or from a caller outside. CheckUse draws its conclusions from that set, so it has to run after
 * them, or texts they use are reported as shown nowhere. CompareLanguages does not depend on this
 * order. Problems are logged, not thrown.
 */
using System.Text.RegularExpressions;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Logs texts that are missing, untranslated, damaged in translation, or never used.</summary>
internal sealed partial class TextCheck
{
    private readonly GameTexts m_Texts;

    /// <summary>Words that are the same in English.</summary>
    private readonly string[] m_SameWords;

    /// <summary>Prefixes of ids whose screens do not exist yet.</summary>
    private readonly string[] m_Awaited;

    private readonly HashSet<string> m_Asked =
        [.. CodeTexts.Of(typeof(TextCheck)), .. CodeTexts.Of(typeof(GameScenes))];

    public TextCheck(GameTexts texts, ProjectFiles files)
    {
        m_Texts = texts;
        m_SameWords = ReadLists(files, "/texts/same.txt");
        m_Awaited = ReadLists(files, "/texts/awaited.txt");
    }

    private IEnumerable<LanguageTexts> English => [m_Texts.BuiltIn[0], m_Texts.Served[0]];

    /// <summary>Marks a text as used, and returns whether it exists.</summary>
    public bool Ask(string id)
    {
        // An unknown id is not remembered, and reporting it is left to the caller.
        if (!Exists(id))
            return false;
        m_Asked.Add(id);
        return true;
    }

    public void CompareLanguages()
    {
        foreach (var languages in new[] { m_Texts.BuiltIn, m_Texts.Served })
        {
            foreach (var texts in languages[1..])
                Compare(languages[0], texts);
            foreach (var texts in languages)
                CheckPercentSigns(texts);
        }
    }

    /// <summary>Checks the texts of labels, whose ids may be composed too.</summary>
    public void CheckScenes(ContentWriter content)
    {
        var shown = content.FindRoots()
            .SelectMany(static root => root.FindAllBelow<StringSetter>(withInactive: true))
            .SelectMany(static label => label.m_SetCommands)
            .Select(static command => command.stringLocId);
        // Ask marks the existing ids as used while it filters out the missing ones.
        foreach (var id in shown.Distinct().Where(id => !Ask(id)))
            Log.Error($"A label shows the text {id}, which is not there.");
    }

    /// <summary>
    /// Marks texts as used by string literals. A literal that ends with a colon or an underscore, or that only lacks a
    /// number, uses all ids that begin with it.
    /// </summary>
    public void CheckUse()
    {
        foreach (var id in ComposedTexts.All)
        {
            if (!Ask(id))
                Log.Error($"The game composes the id {id}, but there is no such text.");
        }
        var beginnings = m_Asked.Where(IsBeginning).ToArray();
        // Also collects awaited ids, which are not reported but show below which lines of
        // awaited.txt still apply.
        var idle = new List<string>();
        foreach (var texts in English)
        {
            foreach (var id in texts.All.Keys.Where(id => !m_Asked.Contains(id) && !beginnings.Any(id.StartsWith)))
            {
                idle.Add(id);
                if (!m_Awaited.Any(id.StartsWith))
                    texts.Report(id, "this text is shown nowhere");
            }
        }
        foreach (var arrived in m_Awaited.Where(beginning => !idle.Exists(id => id.StartsWith(beginning))))
            Log.Error($"awaited.txt: {arrived}: all of it is shown now, so this line can go.");

        // Literals may look like ids without being any, so only those count whose family, such as
        // QuestModal in QuestModal:Slot, occurs among the English ids.
        var families = English.SelectMany(texts => texts.All.Keys).Select(FamilyOf).ToHashSet();
        foreach (var id in m_Asked.Except(beginnings)
            .Where(asked => Id().IsMatch(asked) && families.Contains(FamilyOf(asked))))
        {
            if (!Exists(id))
                Log.Error($"The code shows the text {id}, which is not there.");
        }
    }

    /// <summary>
    /// The last case covers ids completed by a number: Memento:Generic:Grade is a beginning if it
    /// is no text itself but Memento:Generic:Grade1 is. The length test keeps an empty literal from
    /// failing at id[^1].
    /// </summary>
    private bool IsBeginning(string id) =>
        id.Length > 0 && id[^1] is (':' or '_') || Id().IsMatch(id) && !Exists(id) && Exists(id + "1");

    private static string[] ReadLists(ProjectFiles files, string end) =>
        [.. files.Find(end).SelectMany(files.ReadLines)];

    private void Compare(LanguageTexts english, LanguageTexts other)
    {
        foreach (var (id, text) in english.All)
        {
            // Only the first problem of a text is reported. Equal texts pass if they have no
            // letters outside placeholders, as in "{0} / {1}", or if the rest is listed in
            // same.txt.
            if (!other.All.TryGetValue(id, out var translation))
                other.ReportMissing(id, english);
            else if (!Placeholders(text).SetEquals(Placeholders(translation)))
                other.Report(id, $"its placeholders are not those of \"{text}\"");
            else if (text == translation && Words(text) is var words && words.Any(char.IsLetter)
                && !m_SameWords.Contains(words))
                other.Report(id, $"\"{text}\" is still English");
        }
        foreach (var id in other.All.Keys.Except(english.All.Keys))
            other.Report(id, "English has no such text");
    }

    /// <summary>Texts write "15%" or "15 %" as the game does for numbers without a text.</summary>
    private static void CheckPercentSigns(LanguageTexts texts)
    {
        var sign = StringUtils.GetNumberFormat(texts.Language).PercentSymbol;
        // A match includes the space before the sign, which LanguageTexts has turned into U+202F,
        // so a wrong or missing space is reported as well as a wrong sign.
        foreach (var (id, _) in texts.All.Where(text => PercentSign().Matches(text.Value).Any(m => m.Value != sign)))
            texts.Report(id, $"a percent sign after a number is \"{sign}\" in this language");
    }

    private bool Exists(string id) => English.Any(texts => texts.All.ContainsKey(id));

    private static string FamilyOf(string id) => id.StartsWith("LOC_") ? "LOC_" : id.Split(':')[0];

    /// <summary>
    /// This is a set, so a translation may reorder or repeat placeholders.
    /// </summary>
    private static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(m => m.Value)];

    private static string Words(string text) => Placeholder().Replace(text, "").Trim();

    [GeneratedRegex(@"^(LOC_\w+|\w+(:\w+)+)$")]
    private static partial Regex Id();

    [GeneratedRegex(@"\[.*?\]|<.*?>|\$?\{.*?\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// The sign must follow a digit or a closing ] or }, and one right before &gt; is left out, as
    /// in &lt;size=80%&gt;.
    /// </summary>
    [GeneratedRegex(@"(?<=[\d\]}])\s?%(?!>)")]
    private static partial Regex PercentSign();
}
