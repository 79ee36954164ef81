using System.Reflection;
using Marrowick.Engine;

namespace Marrowick.Driver;

public sealed partial class GameRun
{
    /// <summary>Maximum wait in seconds; long enough for a whole shift.</summary>
    private const double LongestWait = 200;

    /// <summary>
    /// Runs steps given as text: those of an <see cref="InputScript"/>, and
    /// <code>
    /// tap Try again      waits until the object can be tapped
    /// point Shop         moves the mouse to the object without a press
    /// await Map          waits until a scene is on top and at rest, or an object is visible
    /// picture one.png
    /// resize 1280 720    resizes the window of the running game
    /// sound shift.wav    saves all sound since the start or the last such step
    /// skip 3600          advances the clocks by this many seconds
    /// reach 1-2-5        wins all levels before that one; "5" is 1-1-5
    /// spend 6            uses up the energy of 6 levels
    /// improve 1-2-5      buys all upgrades available by that level
    /// level 1-2-5        enters the level without the menus
    /// talk statue        opens a conversation over the town
    /// play q102_intro    plays a cut-scene in town
    /// tree               prints the names of all visible objects, and what their buttons call
    /// watch              from now on prints for each frame what appears, moves, changes its text or disappears
    /// serve              plays the shift quickly, from its banner to its report
    /// serve 20           plays a running shift for 20 seconds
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
        ["point", [var first, ..] name] when !char.IsAsciiDigit(first) => () => Point(name),
        ["await", var name] => () => AwaitSceneOrObject(name, LongestWait),
        ["picture", var file] => () => SavePicture(file),
        ["resize", var size] when size.Split(' ') is [var width, var height]
            && int.TryParse(width, out var x) && int.TryParse(height, out var y) => () => Resize(x, y),
        ["sound", var file] => () => SaveSound(file),
        ["skip", var text] when int.TryParse(text, out var seconds) => () => Skip(seconds),
        ["reach", var text] when TryReadLevel(text, out var level) => () => ReachLevel(level),
        ["spend", var text] when int.TryParse(text, out var levels) => () => SpendEnergy(levels),
        ["improve", var text] when TryReadLevel(text, out var level) => () => Improve(level, openFor: 1),
        ["level", var text] when TryReadLevel(text, out var level) => () => EnterLevel(level),
        ["talk", var name] => () => TalkStops.Begin(this, name),
        ["play", var name] => () => TalkStops.Play(name),
        ["tree"] => PrintTree,
        ["watch"] => Watch,
        ["serve"] => () => ShiftPlayer.For(this, Pace.Quick).PlayShift(),
        ["serve", var text] when int.TryParse(text, out var seconds) =>
            () => ShiftPlayer.For(this, Pace.Quick).Work(seconds),
        _ => () => Act(step),
    };

    private IEnumerable<SceneObject> AllShown() =>
        Host.Scenes.All.SelectMany(static scene => scene.Roots).SelectMany(Shown);

    private void PrintTree()
    {
        foreach (var found in AllShown())
        {
            var line = $"{new string(' ', 2 * found.AncestorCount)}{found.Name} {PlaceOf(found):0}";
            Console.WriteLine(string.Join("  ", found.Components.SelectMany(EventsOf).Prepend(line)));
        }
    }

    /// <summary>Lists the events of a component with what they call, such as "onTapped: MapHUD.OpenShop".</summary>
    private static IEnumerable<string> EventsOf(Component part)
    {
        foreach (var field in part.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.GetValue(part) is IAuthoredEvent { HasListeners: true } calling)
                yield return $"{field.Name}: {string.Join(", ", calling.ListenerNames)}";
        }
    }

    private void Watch()
    {
        var (frame, before) = (0, Array.Empty<string>());
        Stepped += () =>
        {
            var now = AllShown().Select(Describe).ToArray();
            var news = before.Except(now).Select(static line => $"- {line}")
                .Concat(now.Except(before).Select(static line => $"+ {line}"));
            Console.WriteLine(string.Join('\n', news.Prepend($"frame {++frame}")));
            before = now;
        };
    }

    private static string Describe(SceneObject found)
    {
        var shows = found.Components.Select(static part => part switch
        {
            Label label => label.Text,
            WorldLabel label => label.Text,
            SpriteRenderer picture when picture.Sprite != null => picture.Sprite.Name,
            ISkeletonHost figure => figure.State?.GetCurrent(0)?.Animation.Name,
            ParticleEmitter emitter => $"{emitter.Count}",
            _ => null,
        });
        var place = found.Transform;
        return $"{NameInTree(found)} {place.Position} {place.Scale} {string.Join(' ', shows.OfType<string>())}";
    }

    private static string NameInTree(SceneObject found) =>
        found.Parent == null ? found.Name : $"{NameInTree(found.Parent)}/{found.Name}";
}
