/*
 * Adds a MusicEnabledComponent to its entity on each click.
 */
namespace Marrowick.Game;

public sealed class MusicEnabledComponentButton : AComponentButton<MusicEnabledComponent>;
