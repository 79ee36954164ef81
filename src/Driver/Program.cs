using Marrowick.Desktop;
using Marrowick.Driver;

const string withTutorials = "--tutorials";
var (start, rest) = StartOptions.Read([.. args.Where(static argument => argument != withTutorials)]);
var options = new RunOptions
{
    Player = start.Player, Trial = start.Trial, IsDeveloper = start.IsDeveloper, HasTutorials = args.Contains(withTutorials),
};
switch (rest)
{
    case ["--check", .. var names]:
        return Shot.Check(names);
    case ["--size", var size, var scene, .. var steps, var file] when !scene.StartsWith('-'):
        return Shot.Take(scene, steps, file, options, size);
    case [var scene, .. var steps, var file] when !scene.StartsWith('-'):
        return Shot.Take(scene, steps, file, options);
    default:
        Console.Error.WriteLine(
            $"Usage: ./shot {StartOptions.Usage} [{withTutorials}] [--size 1600x1000] SCENE [STEP…] OUT.png | ./shot --check [STOP…]");
        return 1;
}
