namespace Marrowick.Entities;

/// <summary>A reactive system or a group, which may hold such systems. Inactive systems collect nothing.</summary>
public abstract class SwitchableSystem : ISystem
{
    private protected SwitchableSystem()
    {
    }

    /// <summary>The group that it was added to.</summary>
    internal SystemGroup? Parent { get; set; }

    /// <summary>The error handler of the nearest group above that has one.</summary>
    private protected virtual Action<ISystem, Exception>? NearestErrorHandler => Parent?.NearestErrorHandler;

    public abstract void Activate();

    public abstract void Deactivate();
}
