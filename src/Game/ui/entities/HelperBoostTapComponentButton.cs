/*
 * Adds a HelperBoostTapComponent to its entity on each click.
 */
namespace Marrowick.Game;

public sealed class HelperBoostTapComponentButton : AComponentButton<HelperBoostTapComponent>;
