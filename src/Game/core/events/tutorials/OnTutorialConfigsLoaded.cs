/*
 * Signals that tutorial configs are loaded; the configs themselves are not carried.
 */
namespace Marrowick.Game;

public sealed class OnTutorialConfigsLoaded : GameSignal<OnTutorialConfigsLoaded>;
