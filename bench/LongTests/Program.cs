/*
 * Picks a test by the command-line words and turns its result into the exit code, 0 for true and 1
 * for false. Patterns are tried from top to bottom, and words that fit none print the usage and
 * give 1. The two commands named by constants are run in child processes, which the knocks start
 * from this same assembly.
 */
using Marrowick.Driver;
using Marrowick.LongTests;

return args switch
{
    ["long", .. var rest] when Read(rest, 500) is var (levels, seed) => LongPlay.Run(levels, seed),
    ["story"] => StoryPlay.Run(level: null),
    ["story", var level] when GameRun.TryReadLevel(level, out _) => StoryPlay.Run(level),
    ["weeks"] => WeeksPlay.Run(days: 28),
    ["weeks", var days] when int.TryParse(days, out var count) => WeeksPlay.Run(count),
    ["save", var evenings, var folder, .. var language] when int.TryParse(evenings, out var count) =>
        SavePlay.Run(count, folder, language is [var code] ? code : "en"),
    ["knocks", var kind, .. var rest] when Knocks.Has(kind) && Read(rest, 20) is var (count, seed) =>
        Knocks.Run(count, seed, kind),
    ["knocks", .. var rest] when Read(rest, 20) is var (count, seed) => Knocks.Run(count, seed),
    [KilledProgram.Command, var folder, var seed, var date] =>
        KilledProgram.Play(folder, int.Parse(seed), DateTimeOffset.Parse(date)),
    [KilledServer.Command, var folder, var seed] => KilledServer.Serve(folder, int.Parse(seed)),
    _ => Explain(),
} ? 0 : 1;

// Null makes the caller's positional pattern fail, so the next arm is tried. One word is read
// again with seed 1; the count must be positive, the seed may be any integer.
static (int Count, int Seed)? Read(string[] words, int usualCount) => words switch
{
    [] => (usualCount, 1),
    [var count] => Read([count, "1"], usualCount),
    [var first, var second]
        when int.TryParse(first, out var count) && count > 0 && int.TryParse(second, out var seed) =>
        (count, seed),
    _ => null,
};

static bool Explain()
{
    Console.Error.WriteLine("""
        Usage: ./test long [LEVELS [SEED]]
               ./test story [VENUE-CHAPTER-LEVEL]
               ./test weeks [DAYS]
               ./test save EVENINGS FOLDER [LANGUAGE]
               ./test knocks [program|journal|server|errand|twin|disk|clock|save|bundle|start] [MOMENTS [SEED]]
        """);
    return false;
}
