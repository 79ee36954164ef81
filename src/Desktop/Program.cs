using Marrowick.Desktop;
using Marrowick.Game;

switch (args)
{
    case []:
        return Play.Run(GameScenes.First);
    case ["--shot", "--size", var size, var scene, .. var steps, var file]:
        return Shot.Take(scene, size, steps, file);
    case ["--shot", var scene, .. var steps, var file]:
        return Shot.Take(scene, "1600x1000", steps, file);
    case [var scene] when !scene.StartsWith('-'):
        return Play.Run(scene);
    default:
        Console.Error.WriteLine("Usage: Marrowick.Desktop [SCENE | --shot [--size 1600x1000] SCENE [STEP…] OUT.png]");
        return 1;
}
