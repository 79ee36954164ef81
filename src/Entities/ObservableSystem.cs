namespace Marrowick.Entities;

/// <summary>Lets a tool watch which entities the game's systems work on.</summary>
public static class ObservableSystem
{
    public static SystemEntityWillBeExecuted? OnEntityWillBeExecuted { get; set; }

    public static void Execute(Entity entity, ISystem system) => OnEntityWillBeExecuted?.Invoke(entity, system);
}
