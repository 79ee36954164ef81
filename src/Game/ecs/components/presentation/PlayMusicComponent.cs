/*
 * Names the music state to play; left unset, it is the enum's zero value.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlayMusicComponent : IComponent
{
    public MusicManager.MusicState musicState;
}
