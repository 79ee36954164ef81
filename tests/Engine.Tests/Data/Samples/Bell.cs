/*
 * A component with two events and methods to bind to them; each method but Echo and Break adds a
 * line to Heard.
 */
namespace Marrowick.Engine.Tests;

internal sealed class Bell : Component
{
    public EventList Rung = new();
    public EventList<float> Pulled = new();

    public List<string> Heard { get; } = [];

    public void Note() => Heard.Add("note");

    public void Say(object thing) => Heard.Add($"thing {thing}");

    public void Say(string text) => Heard.Add($"text {text}");

    public void Say(int number) => Heard.Add($"number {number}");

    public void Look(SceneObject at) => Heard.Add($"saw {at.Name}");

    public void Pull(float strength) => Heard.Add($"pull {strength}");

    /// <summary>
    /// Bound to Rung itself, this makes an endless loop of calls.
    /// </summary>
    public void Echo() => Rung.Raise();

    public void Break() => throw new InvalidOperationException("The bell broke.");
}
