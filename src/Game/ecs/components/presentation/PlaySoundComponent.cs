using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sound to play once.</summary>
public sealed class PlaySoundComponent : IComponent
{
    public string soundEventPath = "";
}
