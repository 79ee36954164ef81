/*
 * Runs the command given by the arguments; anything else prints the usage and exits with 1.
 */
using Marrowick.Server.Bench;

switch (args)
{
    case ["levels", var folder]:
        Levels.Play(folder);
        return 0;
    case ["cycles"]:
        await Cycles.Run();
        return 0;
    default:
        Console.Error.WriteLine("Usage: Marrowick.Server.Bench cycles | levels FOLDER");
        return 1;
}
