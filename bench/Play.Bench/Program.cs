/*
 * Chooses a measurement by matching the command line against list patterns, from top to bottom.
 * Each measurement returns a bool, which becomes the exit code: 0 for true, 1 for false. Arguments
 * that fit no pattern print the usage and count as a failure.
 */
using Marrowick.Game;
using Marrowick.Play.Bench;

// In the first chapter.
const int BusiestLevel = 10;

// A word that has to be a number is tested within the pattern, so "hour abc" ends at the usage.
// "goals write 50" passes the first goals pattern because "write" is no number, and matches the
// second. Levels are parsed only after a match, so "frames abc" throws a FormatException instead.
return args switch
{
    ["frames", .. var level] when level.Length < 2 => Frames.Measure(ReadBusyLevel(level), isDrawn: true),
    ["logic", .. var level] when level.Length < 2 => Frames.Measure(ReadBusyLevel(level), isDrawn: false),
    ["town"] => Frames.MeasureTown(isDrawn: true),
    ["town", "logic"] => Frames.MeasureTown(isDrawn: false),
    ["pan"] => TownFrames.Measure(),
    ["start"] => Starts.Measure(),
    ["ways"] => Ways.Measure(),
    ["taps"] => Taps.Measure(),
    ["hour"] => Hour.Measure(BusiestLevel, minutes: 60),
    ["hour", var text] when int.TryParse(text, out var minutes) => Hour.Measure(BusiestLevel, minutes),
    ["sound"] => Listening.Measure(minutes: 60),
    ["sound", var text] when int.TryParse(text, out var minutes) => Listening.Measure(minutes),
    ["goals", var text, .. var levels] when int.TryParse(text, out var shifts) =>
        Goals.Measure(shifts, FindLevels(levels), isWritten: false),
    ["goals", "write", var text, .. var levels] when int.TryParse(text, out var shifts) =>
        Goals.Measure(shifts, FindLevels(levels), isWritten: true),
    _ => Explain(),
} ? 0 : 1;

// Without any levels in the arguments, they come from the venue files, whose path is relative to
// the current directory. One bad level among the texts throws before anything is measured.
static LevelPath[] FindLevels(string[] texts) =>
    texts.Length > 0 ? Array.ConvertAll(texts, ReadLevel) : VenueFiles.FindLevels();

// Accepts "8" for level 8 of the first chapter, or "1-2-8" for one of the second.
static LevelPath ReadLevel(string text) => Array.ConvertAll(text.Split('-'), int.Parse) is [var venue, var chapter, var level]
    ? new LevelPath(venue, chapter, level)
    : new LevelPath(1, 1, int.Parse(text));

// Takes no word or one, which the callers ensure by their length check. No word gives "10", and so
// level 10 of the first chapter.
static LevelPath ReadBusyLevel(string[] words) => ReadLevel(words is [var word] ? word : $"{BusiestLevel}");

// Returns false so that it fits the switch and leads to exit code 1. The text goes to the error
// stream, apart from any results.
static bool Explain()
{
    Console.Error.WriteLine("""
        Usage: bench/measure COMMAND
          frames [LEVEL]         time and garbage of the frames of a busy level, up to where OpenGL takes over
          logic [LEVEL]          the same without OpenGL, whose software does some of a graphics card's work
          town [logic]           the same for the town with all its people
          pan                    the same while the full town is dragged from end to end
          start                  from the start of the program to the landing screen
          ways                   from there into the town, on into the diner, and from a shift to the next
          taps                   from a tap in town to the first picture of the window
          hour [MINUTES]         memory during an hour of play
          sound [MINUTES]        loudness and silence of each place, and how often each theme comes in an hour of play
          goals [write] SHIFTS [LEVEL…]
                                 what players reach in so many shifts of each level, how long they have nothing to do,
                                 and which goals fit; "write" sets these. For all levels this takes minutes
          content                the build of all content, and that after one changed drawing
        """);
    return false;
}
