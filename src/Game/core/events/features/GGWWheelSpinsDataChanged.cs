/*
 * Signals changed GGW wheel spin data; observers must read it themselves.
 */
namespace Marrowick.Game;

public sealed class GGWWheelSpinsDataChanged : GameSignal<GGWWheelSpinsDataChanged>;
