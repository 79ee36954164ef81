/*
 * Signals that the limited timer of a GGW reward is over.
 */
namespace Marrowick.Game;

public sealed class GGWRewardLimitedTimerOver : GameSignal<GGWRewardLimitedTimerOver>;
