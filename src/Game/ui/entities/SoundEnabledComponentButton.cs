/*
 * Adds a SoundEnabledComponent to its entity on each click.
 */
namespace Marrowick.Game;

public sealed class SoundEnabledComponentButton : AComponentButton<SoundEnabledComponent>;
