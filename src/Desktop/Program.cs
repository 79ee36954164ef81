using Marrowick.Desktop;
using Marrowick.Game;

var (options, rest) = StartOptions.Read(args);
switch (rest)
{
    case []:
        return Play.Run(GameScenes.First, options);
    case [var scene] when !scene.StartsWith('-'):
        return Play.Run(scene, options);
    default:
        Console.Error.WriteLine($"Usage: Marrowick.Desktop {StartOptions.Usage} [SCENE]");
        return 1;
}
