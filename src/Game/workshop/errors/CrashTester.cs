/*
 * Keeps the state behind CrashTesterView as plain mutable fields, without logic.
 */
namespace Marrowick.Game;

/// <summary>Number of requested crashes.</summary>
public sealed class CrashTester
{
    public const int kMegabyte = 1048576;

    public int NumCrashAttempts;
    public bool LeakingMemory;
    /// <summary>
    /// 64 * 1,048,576 = 67,108,864 bytes.
    /// </summary>
    public int m_LeakBytesPerAllocation = 64 * kMegabyte;
    public List<byte[]> m_MemoryDrips = [];
    public int MinMegabytesLeaked;
    public int NumRecursions;
    public int NumIterations;
}
