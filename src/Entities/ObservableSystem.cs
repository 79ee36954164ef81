namespace Marrowick.Entities;

/// <summary>Lets developer tools observe which entities the systems process.</summary>
public static class ObservableSystem
{
    public static SystemEntityWillBeExecuted? OnEntityWillBeExecuted { get; set; }

    public static void Execute(Entity entity, ISystem system) => OnEntityWillBeExecuted?.Invoke(entity, system);
}
