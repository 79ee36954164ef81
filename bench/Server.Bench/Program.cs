using Marrowick.Server.Bench;

switch (args)
{
    case ["cycles"]:
        await Cycles.Run();
        return 0;
    default:
        Console.Error.WriteLine("Usage: Marrowick.Server.Bench cycles");
        return 1;
}
