using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Lets the developer's panels share one switch for a system of a level. None of them uses it yet.</summary>
public sealed class CheatGameSystemDeactivator(SwitchableSystem activatableSystem)
{
    public SwitchableSystem ActivatableSystem => activatableSystem;

    public bool Deactivated { get; set; }
}
