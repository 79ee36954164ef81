/*
 * Signals that the collection scene has closed; observers get no data.
 */
namespace Marrowick.Game;

public sealed class CollectionSceneClosed : GameSignal<CollectionSceneClosed>;
