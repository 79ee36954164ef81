/*
 * Signals that a reward was collected, without saying which reward it was.
 */
namespace Marrowick.Game;

public sealed class RewardCollectedEvent : GameSignal<RewardCollectedEvent>;
