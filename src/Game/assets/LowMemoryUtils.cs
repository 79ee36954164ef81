using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Small machines get smaller pictures, and close what they don't need.</summary>
public static class LowMemoryUtils
{
    private const int EnoughMegabytes = 1400;

    public static bool InLowMemoryMode => Runtime.Facts.MemoryMegabytes < EnoughMegabytes;

    /// <summary>Nothing has to be flushed by hand: whoever waits for it goes on at once.</summary>
    public static void FlushAssetMemory(Action? flushMemoryDoneCallback = null) =>
        InvokeUtils.ProtectedInvoke(flushMemoryDoneCallback);

    /// <summary>The same before a new scene.</summary>
    public static void UnloadUnusedAssets(Action? flushMemoryDoneCallback) =>
        InvokeUtils.ProtectedInvoke(flushMemoryDoneCallback);
}
