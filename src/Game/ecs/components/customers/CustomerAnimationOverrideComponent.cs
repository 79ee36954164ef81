using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Animation that replaces the one for the guest's state.</summary>
public sealed class CustomerAnimationOverrideComponent : IComponent
{
    public CustomerAnimationOverrideType overrideType;

    /// <summary>Used only with <see cref="CustomerAnimationOverrideType.SpecifiedInTheCommand"/>.</summary>
    public CustomerAnimationCommand? command;
}
