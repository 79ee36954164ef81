/*
 * Signals that a venue level has started, without naming the level.
 */
namespace Marrowick.Game;

public sealed class VenueLevelStarted : GameSignal<VenueLevelStarted>;
