namespace Marrowick.Entities;

/// <summary>A reactive system, or a group that may contain some. Inactive systems collect nothing.</summary>
public abstract class SwitchableSystem : ISystem
{
    private protected SwitchableSystem()
    {
    }

    /// <summary>The group to which it was added.</summary>
    internal SystemGroup? Parent { get; set; }

    /// <summary>Error handler of the nearest parent group that has one.</summary>
    private protected virtual Action<ISystem, Exception>? NearestErrorHandler => Parent?.NearestErrorHandler;

    public abstract void Activate();

    public abstract void Deactivate();
}
