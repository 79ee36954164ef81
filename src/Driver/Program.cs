using Marrowick.Desktop;
using Marrowick.Driver;

var (start, rest) = StartOptions.Read(args);
var options = new RunOptions { Player = start.Player, Trial = start.Trial, IsDeveloper = start.IsDeveloper };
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
            $"Usage: ./shot {StartOptions.Usage} [--size 1600x1000] SCENE [STEP…] OUT.png | ./shot --check [STOP…]");
        return 1;
}
