using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shared switch for a system of a level. Not used by any panel yet.</summary>
public sealed class CheatGameSystemDeactivator(SwitchableSystem activatableSystem)
{
    public SwitchableSystem ActivatableSystem => activatableSystem;

    public bool Deactivated { get; set; }
}
