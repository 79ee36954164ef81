using System.Globalization;
using System.Text.RegularExpressions;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>Star targets in the source files of the venues.</summary>
internal static partial class VenueFiles
{
    private const int FirstDatedChapter = 100;

    private static readonly string[] s_Files =
        Directory.GetFiles(Path.Combine("src", "Content", "venues"), "*.json", SearchOption.AllDirectories);

    /// <summary>
    /// Levels whose targets are set there, in order, without the first one, which is a lesson, and without those that are
    /// open only at times.
    /// </summary>
    public static LevelPath[] FindLevels()
    {
        var levels = new List<LevelPath>();
        foreach (var file in s_Files)
            _ = Rewrite(File.ReadAllText(file), (level, text) =>
            {
                levels.Add(level);
                return text;
            });
        return [.. levels.Where(static level => level.chapterId < FirstDatedChapter).Order().Skip(1)];
    }

    public static void Write(IReadOnlyDictionary<LevelPath, int[]> goals)
    {
        foreach (var file in s_Files)
        {
            var before = File.ReadAllText(file);
            var after = Rewrite(before, (level, text) => goals.TryGetValue(level, out var targets)
                ? $"\"stars\": [{string.Join(", ", targets)}]"
                : text);
            if (after != before)
                File.WriteAllText(file, after);
        }
    }

    /// <summary>Replaces the targets of each level. Ids of venues and chapters are followed by a new line.</summary>
    private static string Rewrite(string text, Func<LevelPath, string, string> replace)
    {
        var (venue, chapter, level) = (0, 0, 0);
        return IdsAndTargets().Replace(text, match =>
        {
            if (!match.Groups["id"].Success)
                return replace(new LevelPath(venue, chapter, level), match.Value);
            var id = int.Parse(match.Groups["id"].ValueSpan, CultureInfo.InvariantCulture);
            if (match.Groups["venue"].Success)
                venue = id;
            else if (match.Groups["chapter"].Success)
                chapter = id;
            else
                level = id;
            return match.Value;
        });
    }

    [GeneratedRegex("""
        (?<venue>"id":\ (?<id>\d+),\s*"neighborhoodId")
        |(?<chapter>"id":\ (?<id>\d+),\r?\n)
        |"id":\ (?<id>\d+)
        |"stars":\ \[[1-9].*?\]
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex IdsAndTargets();
}
