namespace Marrowick.Game;

/// <summary>
/// Base class of all entity components. Components authored on a scene object are cloned into its entity. The clone is
/// shallow: objects that fields refer to stay shared.
/// </summary>
public abstract class Cloneable : ICloneable
{
    public virtual object Clone() => MemberwiseClone();
}
