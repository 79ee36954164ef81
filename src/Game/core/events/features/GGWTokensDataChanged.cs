/*
 * Signals changed GGW token data; observers must read the new values themselves.
 */
namespace Marrowick.Game;

public sealed class GGWTokensDataChanged : GameSignal<GGWTokensDataChanged>;
