using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Bytes outside the managed heap. Closing the stream frees them at once, without waiting for a garbage collection.
/// </summary>
internal sealed unsafe class NativeStream : UnmanagedMemoryStream
{
    private byte* m_Bytes;

    /// <param name="fill">Writes the bytes, which are undefined before.</param>
    public NativeStream(int length, Action<Span<byte>> fill)
    {
        m_Bytes = (byte*)NativeMemory.Alloc((nuint)length);
        Initialize(m_Bytes, length, length, FileAccess.Read);
        try
        {
            fill(new Span<byte>(m_Bytes, length));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    ~NativeStream() => Dispose(false);

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        NativeMemory.Free(m_Bytes);
        m_Bytes = null;
    }
}
