/*
 * Names the sound event to play by its path, empty until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlaySoundComponent : IComponent
{
    public string soundEventPath = "";
}
