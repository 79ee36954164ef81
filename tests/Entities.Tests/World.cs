namespace Marrowick.Entities.Tests;

/// <summary>Small context for tests: four components that hold a number each.</summary>
public sealed class World() : Context<Thing>(new ContextInfo(
    "World", ["A", "B", "C", "D"], [typeof(Number), typeof(Number), typeof(Number), typeof(Number)]))
{
    public const int A = 0;
    public const int B = 1;
    public const int C = 2;
    public const int D = 3;

    /// <summary>Creates an entity with these components, each holding its own index.</summary>
    public Thing Create(params int[] components)
    {
        var thing = CreateEntity();
        foreach (int index in components) thing.AddComponent(index, new Number(index));
        return thing;
    }
}
