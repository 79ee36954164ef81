/*
 * Adds a FrenzyBoostComponent to its entity on each click.
 */
namespace Marrowick.Game;

public sealed class FrenzyBoostComponentButton : AComponentButton<FrenzyBoostComponent>;
