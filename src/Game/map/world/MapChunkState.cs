/*
 * Lists the states through which MapStreamingManager takes a map chunk.
 */
namespace Marrowick.Game;

public enum MapChunkState
{
    Unloaded,
    WaitingForBundle,
    Loading,
    Loaded,
    Unloading,
    LoadFailed,
}
