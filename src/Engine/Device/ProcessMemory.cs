using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The collector and the C library both keep what was freed, in case it is needed again.</summary>
internal static class ProcessMemory
{
    /// <summary>Hands that back to the system. All threads stand still for a frame or two.</summary>
    public static unsafe void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Only some C libraries have it, and need it.
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
