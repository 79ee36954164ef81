using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Seconds to add to the level's clock.</summary>
public sealed class AddGameTimeComponent : Cloneable, IComponent
{
    public float time;

    public override string ToString() => $"AddGameTimeComponent({time:N2})";
}
