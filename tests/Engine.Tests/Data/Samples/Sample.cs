using Marrowick.Entities;

namespace Marrowick.Engine.Tests;

/// <summary>Component with one field of each type that authored data supports.</summary>
internal class Sample : Component
{
    public int Number = 3;
    public Component? Other;
    public Component? Outside;
    public IMarked? Anyone;
    public SceneObject? Home;
    public List<Step> Steps = [];
    public Place Place;
    public object? Extra;
    public int[][] Grid = [];
    public Action? Callback;
    public Thing? Entity;
    public List<IComponent> Traits = [];
    public readonly List<int> Fixed = [];
}
