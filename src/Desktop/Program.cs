using Marrowick.Desktop;
using Marrowick.Game;

var (link, others) = LinkRegistration.Split(args);
switch (others)
{
    case []:
        return Play.Run(GameScenes.First, link);
    case ["--register-links"]:
        return LinkRegistration.Run();
    case ["--shot", "--size", var size, var scene, .. var steps, var file]:
        return Shot.Take(scene, size, steps, file);
    case ["--shot", var scene, .. var steps, var file]:
        return Shot.Take(scene, "1600x1000", steps, file);
    case [var scene] when !scene.StartsWith('-'):
        return Play.Run(scene, link);
    default:
        Console.Error.WriteLine(
            "Usage: Marrowick.Desktop [SCENE] [LINK] | --register-links"
            + " | --shot [--size 1600x1000] SCENE [STEP…] OUT.png");
        return 1;
}
