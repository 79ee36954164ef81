/*
 * Converts meshes to bytes and back by copying the memory of their arrays, so Write and Decode
 * must agree on the order of the parts, and a change to the fields of Vertex makes stored meshes
 * unreadable or wrong.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Stores meshes as they are in memory: number of vertices, vertices, corners.</summary>
internal sealed class MeshKind() : AssetKind("mesh", ".mesh", typeof(Mesh))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        var mesh = (Mesh)asset;
        return
        [
            .. BitConverter.GetBytes(mesh.Vertices.Length),
            .. MemoryMarshal.AsBytes(mesh.Vertices),
            .. MemoryMarshal.AsBytes(mesh.Corners),
        ];
    }

    public override object Decode(byte[] content, string place)
    {
        try
        {
            var count = BitConverter.ToInt32(content);
            var rest = content.AsSpan(sizeof(int));
            // Without checked, a huge count could wrap to a small length that passes the slicing
            // below. The corners need no count, since they fill the rest.
            var length = checked(count * Unsafe.SizeOf<Vertex>());
            return new Mesh(
                MemoryMarshal.Cast<byte, Vertex>(rest[..length]).ToArray(),
                MemoryMarshal.Cast<byte, int>(rest[length..]).ToArray());
        }
        catch (Exception fault) when (fault is ArgumentException or OverflowException)
        {
            // Also reached when the content is shorter than the count or the Mesh constructor
            // rejects the corners.
            throw new InvalidDataException("It holds no whole mesh.", fault);
        }
    }

    public override EngineObject Create(string name, object decoded, DocumentReader reader) => (Mesh)decoded;
}
