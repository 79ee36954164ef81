using Marrowick.Engine;

namespace Marrowick.Desktop;

public sealed partial class GameRun
{
    /// <summary>Seconds; a whole shift may have to go by.</summary>
    private const double LongestWait = 200;

    /// <summary>
    /// Steps in words: those of an <see cref="InputScript"/>, and
    /// <code>
    /// tap Try again      an object, as soon as it can be tapped
    /// await Map          a scene, until it is on top and at rest, or an object, until it can be seen
    /// picture one.png
    /// skip 3600          seconds by which the clocks jump
    /// reach 5            wins the levels before that one
    /// spend 6            the energy of so many levels
    /// level 5            enters it without the menus
    /// tree               prints the names of all that can be seen
    /// </code>
    /// </summary>
    public void Do(params IEnumerable<string> steps)
    {
        foreach (var step in steps)
            Understand(step)();
    }

    private Action Understand(string step) => step.Split(' ', 2) switch
    {
        ["tap", [var first, ..] name] when !char.IsAsciiDigit(first) => () => Tap(name),
        ["await", var name] => () => Until(
            () => Host.Scenes.All.Any(scene => scene.Name == name) ? TopScene == name && IsAtRest : Sees(name),
            LongestWait, name),
        ["picture", var file] => () => SavePicture(file),
        ["skip", var text] when int.TryParse(text, out var seconds) => () => Skip(seconds),
        ["reach", var text] when int.TryParse(text, out var level) => () => ReachLevel(level),
        ["spend", var text] when int.TryParse(text, out var levels) => () => SpendEnergy(levels),
        ["level", var text] when int.TryParse(text, out var level) => () => EnterLevel(level),
        ["tree"] => PrintTree,
        _ => () => Act(step),
    };

    private void PrintTree()
    {
        foreach (var found in Host.Scenes.All.SelectMany(static scene => scene.Roots).SelectMany(Shown))
            Console.WriteLine($"{new string(' ', 2 * found.AncestorCount)}{found.Name} {PlaceOf(found):0}");
    }
}
