/*
 * Lists a node's loading states; new nodes start at zero, Unloaded.
 */
namespace Marrowick.Game;

public enum MapStreamingNodeState
{
    Unloaded,
    WaitingForBundle,
    Loading,
    Loaded,
    Unloading,
    LoadFailed,
}
