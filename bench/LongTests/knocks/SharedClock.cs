/*
 * Keeps a count of UTC ticks in the eight bytes of a mapped file called "clock", so that processes
 * which open the same folder share one time. Set writes the count, and both the timestamp and the
 * date are read from it.
 */
using System.IO.MemoryMappedFiles;

namespace Marrowick.LongTests;

/// <summary>Simulated time of a game, shared with a server in another process.</summary>
internal sealed class SharedClock : TimeProvider, IDisposable
{
    private readonly MemoryMappedFile m_File;
    private readonly MemoryMappedViewAccessor m_View;

    public SharedClock(string folder)
    {
        var file = new FileStream(
            Path.Combine(folder, "clock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        // The map owns the stream and closes it when disposed. A new file is stretched to eight
        // zero bytes, which read as the year 1 until Set is called.
        m_File = MemoryMappedFile.CreateFromFile(
            file, null, sizeof(long), MemoryMappedFileAccess.ReadWrite, HandleInheritability.None, leaveOpen: false);
        m_View = m_File.CreateViewAccessor();
    }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => m_View.ReadInt64(0);

    public override DateTimeOffset GetUtcNow() => new(GetTimestamp(), TimeSpan.Zero);

    public void Set(DateTimeOffset date) => m_View.Write(0, date.UtcTicks);

    public void Dispose()
    {
        m_View.Dispose();
        m_File.Dispose();
    }
}
