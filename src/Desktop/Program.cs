using Marrowick.Desktop;
using Marrowick.Engine;

try
{
    return args switch
    {
        [] => Play.Run(),
        ["--shot", var scene, .. var steps, var file] => Shot.Take(scene, steps, file),
        _ => Refuse("Usage: Marrowick.Desktop [--shot SCENE [STEP…] OUT.png]"),
    };
}
catch (Exception fault) when (fault is MissingPlatformException or FormatException)
{
    return Refuse(fault.Message);
}

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 1;
}
