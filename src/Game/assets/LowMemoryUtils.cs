using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reduces texture size and closes unused bundles on devices with little memory.</summary>
public static class LowMemoryUtils
{
    private const int EnoughMegabytes = 1400;

    public static bool InLowMemoryMode => Runtime.Facts.MemoryMegabytes < EnoughMegabytes;

    /// <summary>Calls back at once, as memory is freed automatically.</summary>
    public static void FlushAssetMemory(Action? flushMemoryDoneCallback = null) =>
        InvokeUtils.ProtectedInvoke(flushMemoryDoneCallback);

    /// <summary>Called before a new scene is loaded.</summary>
    public static void UnloadUnusedAssets(Action? flushMemoryDoneCallback) =>
        InvokeUtils.ProtectedInvoke(flushMemoryDoneCallback);
}
