using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Played once.</summary>
public sealed class PlaySoundComponent : IComponent
{
    public string soundEventPath = "";
}
