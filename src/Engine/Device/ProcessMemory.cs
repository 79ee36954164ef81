using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The collector and the C library both keep what was freed, in case it is needed again.</summary>
internal static unsafe class ProcessMemory
{
    private const int OwnRoomSetting = -3;
    private const int SlackSetting = -1;

    /// <summary>
    /// Larger than what a frame borrows: fresh pages for that would cost four milliseconds each time.
    /// </summary>
    private const int LargeBlock = 4 << 20;

    /// <summary>
    /// Large blocks go back to the system when they are freed. Where OpenGL draws in software, each texture is one.
    /// </summary>
    public static void KeepNoLargeBlocks()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set is null)
            return;
        set(OwnRoomSetting, LargeBlock);
        set(SlackSetting, 2 * LargeBlock);
    }

    /// <summary>All that is free. Every thread stands still for a frame or two.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (Find("malloc_trim") is not 0 and var trim)
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>Only some C libraries have these functions, and need them.</summary>
    private static nint Find(string function) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address) ? address : 0;
}
