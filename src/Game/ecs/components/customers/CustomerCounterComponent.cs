using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What the HUD's counter of guests goes by.</summary>
[Unique]
public sealed class CustomerCounterComponent : IComponent
{
    public int value;
}
