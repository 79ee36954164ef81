using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Returns freed memory to the system, which the garbage collector and the C library would keep for later.
/// </summary>
internal static unsafe class ProcessMemory
{
    private const int OwnRoomSetting = -3;
    private const int SlackSetting = -1;

    /// <summary>
    /// In bytes. Larger than the buffers of a frame: allocating those from the system each time would cost four
    /// milliseconds.
    /// </summary>
    private const int LargeBlock = 4 << 20;

    /// <summary>
    /// Makes the C library return large blocks as soon as they are freed. With software OpenGL, each texture is one.
    /// </summary>
    public static void KeepNoLargeBlocks()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set is null)
            return;
        set(OwnRoomSetting, LargeBlock);
        set(SlackSetting, 2 * LargeBlock);
    }

    /// <summary>Returns all free memory. Pauses all threads for a frame or two.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (Find("malloc_trim") is not 0 and var trim)
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    /// <summary>Returns 0 when the C library lacks the function. Only those that have it need it.</summary>
    private static nint Find(string function) =>
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address) ? address : 0;
}
