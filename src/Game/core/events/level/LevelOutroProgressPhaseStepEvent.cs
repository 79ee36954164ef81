/*
 * Signals a step in the progress phase of the level outro.
 */
namespace Marrowick.Game;

public sealed class LevelOutroProgressPhaseStepEvent : GameSignal<LevelOutroProgressPhaseStepEvent>;
