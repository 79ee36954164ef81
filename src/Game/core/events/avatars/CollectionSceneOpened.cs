/*
 * Signals that the collection scene has opened; observers get no data.
 */
namespace Marrowick.Game;

public sealed class CollectionSceneOpened : GameSignal<CollectionSceneOpened>;
