using Marrowick.Play.Bench;

const int BusiestLevel = 10;

return args switch
{
    ["frames"] => Frames.Measure(BusiestLevel, isDrawn: true),
    ["logic"] => Frames.Measure(BusiestLevel, isDrawn: false),
    ["start"] => Starts.Measure(),
    ["ways"] => Ways.Measure(),
    ["hour"] => Hour.Measure(BusiestLevel),
    ["goals", var text, .. var levels] when int.TryParse(text, out var shifts) =>
        Goals.Measure(shifts, levels.Length > 0 ? [.. levels.Select(int.Parse)] : [.. Enumerable.Range(1, 10)]),
    _ => Explain(),
} ? 0 : 1;

static bool Explain()
{
    Console.Error.WriteLine("""
        Usage: bench/measure COMMAND
          frames                 time and garbage of the frames of the busiest level, up to where OpenGL takes over
          logic                  the same without OpenGL, whose software does some of a graphics card's work
          start                  from the start of the program to the landing screen
          ways                   from there into the town, and on into the diner
          hour                   memory during an hour of play
          goals SHIFTS [LEVEL…]  what players reach, and how many shifts are simulated in a minute
          content                the build of all content, and that after one changed drawing
        """);
    return false;
}
