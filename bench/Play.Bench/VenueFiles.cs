using System.Globalization;
using System.Text.RegularExpressions;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>Targets of the levels in the source files of the venues.</summary>
internal static partial class VenueFiles
{
    /// <summary>Chapter of Lantern Nights, which repeats levels of another one and has their targets.</summary>
    private static readonly ChapterPath s_LanternNights = new(1, 101), s_Repeated = new(1, 3);

    /// <summary>Number of levels before the first that is repeated.</summary>
    private const int LevelsBeforeRepeated = 5;

    private const int LevelsForNewcomers = 5;

    private static readonly string[] s_Files =
        Directory.GetFiles(Path.Combine("src", "Content", "venues"), "*.json", SearchOption.AllDirectories);

    /// <summary>
    /// Levels whose targets are set there, in order, without the first ones, whose targets suit somebody who has never
    /// played, and without those that repeat others.
    /// </summary>
    public static LevelPath[] FindLevels()
    {
        var levels = new HashSet<LevelPath>();
        foreach (var file in s_Files)
            _ = Rewrite(File.ReadAllText(file), (level, _) =>
            {
                levels.Add(level);
                return null;
            });
        return [.. levels.Where(static level => level == SourceOf(level)).Order().Skip(LevelsForNewcomers)];
    }

    public static void Write(IReadOnlyDictionary<LevelPath, LevelTargets> targets)
    {
        foreach (var file in s_Files)
        {
            var before = File.ReadAllText(file);
            var after = Rewrite(before, (level, name) => !targets.TryGetValue(SourceOf(level), out var found)
                ? null
                : name switch
                {
                    "stars" => $"[{string.Join(", ", found.Goals)}]",
                    "par" => $"{found.Par}",
                    _ => $"{found.Goals.Single()}",
                });
            if (after != before)
                File.WriteAllText(file, after);
        }
    }

    private static LevelPath SourceOf(LevelPath level) => level.chapterPath == s_LanternNights
        ? new LevelPath(s_Repeated.venueId, s_Repeated.chapterId, level.levelId + LevelsBeforeRepeated)
        : level;

    /// <summary>Replaces the targets of each level. Ids of venues and chapters are followed by a new line.</summary>
    /// <param name="replace">Returns null to keep the value of this name.</param>
    private static string Rewrite(string text, Func<LevelPath, string, string?> replace)
    {
        var (venue, chapter, level) = (0, 0, 0);
        return IdsAndTargets().Replace(text, match =>
        {
            if (match.Groups["name"] is { Success: true, Value: var name })
            {
                var value = replace(new LevelPath(venue, chapter, level), name);
                return value is null ? match.Value : $"\"{name}\": {value}";
            }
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
        |"(?<name>stars)":\ \[[1-9].*?\]
        |"(?<name>par|target)":\ [1-9]\d*
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex IdsAndTargets();
}
