using Marrowick.Desktop;

switch (args)
{
    case []:
        return Play.Run();
    case ["--shot", var scene, .. var steps, var file]:
        return Shot.Take(scene, steps, file);
    default:
        Console.Error.WriteLine("Usage: Marrowick.Desktop [--shot SCENE [STEP…] OUT.png]");
        return 1;
}
