using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Seconds that the level's clock is to gain.</summary>
public sealed class AddGameTimeComponent : Cloneable, IComponent
{
    public float time;

    public override string ToString() => $"AddGameTimeComponent({time:N2})";
}
