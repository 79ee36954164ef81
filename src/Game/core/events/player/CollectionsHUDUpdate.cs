/*
 * Asks observers to update the collections HUD, without further data.
 */
namespace Marrowick.Game;

public sealed class CollectionsHUDUpdate : GameSignal<CollectionsHUDUpdate>;
