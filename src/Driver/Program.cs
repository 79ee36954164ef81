/*
 * Turns the command line into one call of Shot, whose result is the exit code. The switches known
 * here are removed from the list first, because StartOptions.Read gets what is left.
 */
using Marrowick.Desktop;
using Marrowick.Driver;

var switches = args.ToList();
var hasTutorials = switches.Remove("--tutorials");
var (size, language) = (Take("--size"), Take("--language"));
var (start, rest) = StartOptions.Read([.. switches]);
var options = new RunOptions
{
    Player = start.Player, Trial = start.Trial, IsDeveloper = start.IsDeveloper, HasTutorials = hasTutorials,
    Language = language ?? "en",
};
switch (rest)
{
    case ["--check", .. var names]:
        return Shot.Check(names);
    // "Map a b out.png" gives the scene Map, the steps a and b, and the file out.png.
    case [var scene, .. var steps, var file] when !scene.StartsWith('-'):
        return Shot.Take(scene, steps, file, options, size);
    default:
        Console.Error.WriteLine(
            $"Usage: ./shot {StartOptions.Usage} [--tutorials] [--size 1600x1000] [--language de] SCENE [STEP…] OUT.png"
            + " | ./shot --check [STOP…]");
        return 1;
}

string? Take(string name)
{
    var place = switches.IndexOf(name);
    // A switch in last place has no value and stays in the list.
    if (place < 0 || place + 1 == switches.Count)
        return null;
    var value = switches[place + 1];
    switches.RemoveRange(place, 2);
    return value;
}
