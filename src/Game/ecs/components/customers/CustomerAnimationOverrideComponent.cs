using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Played in place of what the guest's state would show.</summary>
public sealed class CustomerAnimationOverrideComponent : IComponent
{
    public CustomerAnimationOverrideType overrideType;

    /// <summary>Counts only with <see cref="CustomerAnimationOverrideType.SpecifiedInTheCommand"/>.</summary>
    public CustomerAnimationCommand? command;
}
