/*
 * Wraps a position in a buffer as a table; with no fields to read, it offers just the buffer
 * itself.
 */
using Google.FlatBuffers;

namespace Marrowick.Protocol.Flat;

/// <summary>A table without fields.</summary>
public struct FlatAsset : IFlatbufferObject
{
    private Table m_Table;

    public readonly ByteBuffer ByteBuffer => m_Table.bb;

    public void __init(int position, ByteBuffer buffer) => m_Table = new Table(position, buffer);
}
