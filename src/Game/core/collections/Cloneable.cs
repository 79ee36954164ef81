namespace Marrowick.Game;

/// <summary>
/// The base of all entity components. Values that a scene object brings are cloned into its entity, so that each entity
/// has its own; what their fields refer to stays shared.
/// </summary>
public abstract class Cloneable : ICloneable
{
    public virtual object Clone() => MemberwiseClone();
}
