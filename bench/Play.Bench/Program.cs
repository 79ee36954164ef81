using Marrowick.Play.Bench;

switch (args)
{
    case ["goals", var text, .. var levels] when int.TryParse(text, out var shifts):
        return Goals.Measure(shifts, levels.Length > 0 ? [.. levels.Select(int.Parse)] : [.. Enumerable.Range(1, 10)]) ? 0 : 1;
    default:
        Console.Error.WriteLine("Usage: Marrowick.Play.Bench goals SHIFTS [LEVEL…]");
        return 1;
}
