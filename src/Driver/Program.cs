using Marrowick.Desktop;
using Marrowick.Driver;

var (start, rest) = StartOptions.Read(args);
var options = new RunOptions { Player = start.Player, Trial = start.Trial, IsDeveloper = start.IsDeveloper };
switch (rest)
{
    case ["--size", var size, var scene, .. var steps, var file]:
        return Shot.Take(scene, steps, file, options, size);
    case [var scene, .. var steps, var file] when !scene.StartsWith('-'):
        return Shot.Take(scene, steps, file, options);
    default:
        Console.Error.WriteLine($"Usage: ./shot {StartOptions.Usage} [--size 1600x1000] SCENE [STEP…] OUT.png");
        return 1;
}
