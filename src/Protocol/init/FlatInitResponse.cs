/*
 * Reads and writes the init response as a FlatBuffers table. Write builds a complete buffer in one
 * go, and GetRootAsFlatInitResponse verifies such a buffer before it hands out a reader. The slot
 * numbers tie the properties, Write and Verify together, so a change to one of them must be made
 * in all three.
 */
using Google.FlatBuffers;

namespace Marrowick.Protocol.Flat;

/// <summary>Response to <see cref="FlatInitRequest"/>.</summary>
public struct FlatInitResponse : IFlatbufferObject
{
    /// <summary>
    /// Slots 0 to 8, one more than the highest slot in use. Slots 0 and 1 are not touched here.
    /// </summary>
    private const int Slots = 9;

    private Table m_Table;

    public readonly ByteBuffer ByteBuffer => m_Table.bb;

    /// <summary>
    /// Null when the slot is missing, as it is in all that Write produces.
    /// </summary>
    public readonly string? BaseApiUrlOverride => m_Table.ReadText(2);

    public readonly string? BaseAssetUrl => m_Table.ReadText(3);

    public readonly string? StaticDataUrl => m_Table.ReadText(4);

    public readonly int CurrentStaticDataVersion => m_Table.ReadInt(5);

    public readonly string? LocaleFile => m_Table.ReadText(6);

    public readonly int LocaleFileVersion => m_Table.ReadInt(7);

    /// <summary>Unix time in milliseconds.</summary>
    public readonly long ServerTime => m_Table.ReadLong(8);

    /// <exception cref="InvalidDataException">The buffer does not contain such a table.</exception>
    public static FlatInitResponse GetRootAsFlatInitResponse(ByteBuffer buffer)
    {
        var response = new FlatInitResponse();
        response.__init(FlatTables.FindRoot(buffer, Verify), buffer);
        return response;
    }

    /// <summary>
    /// Writes the server's response. It leaves the server's address empty, so that the game keeps the one that it has.
    /// </summary>
    public static byte[] Write(
        string baseAssetUrl,
        string staticDataUrl,
        int currentStaticDataVersion,
        string localeFile,
        int localeFileVersion,
        long serverTime)
    {
        var builder = new FlatBufferBuilder(256);
        // Strings must be complete before StartTable, since the builder refuses nested objects;
        // the table then holds only offsets to them. The 256 bytes above are a starting size, and
        // the builder grows when it needs more.
        var assets = builder.CreateString(baseAssetUrl);
        var data = builder.CreateString(staticDataUrl);
        var locale = builder.CreateString(localeFile);
        builder.StartTable(Slots);
        // The widest field goes first, which saves padding for alignment. The order of the calls
        // does not matter to readers, who find fields by slot. A number equal to its default 0 is
        // left out and reads as 0 again.
        builder.AddLong(8, serverTime, 0);
        builder.AddOffset(3, assets.Value, 0);
        builder.AddOffset(4, data.Value, 0);
        builder.AddInt(5, currentStaticDataVersion, 0);
        builder.AddOffset(6, locale.Value, 0);
        builder.AddInt(7, localeFileVersion, 0);
        builder.Finish(builder.EndTable());
        return builder.SizedByteArray();
    }

    public void __init(int position, ByteBuffer buffer) => m_Table = new Table(position, buffer);

    /// <summary>
    /// Each field may be missing, but one that is present must lie within the buffer and be aligned
    /// to its size.
    /// </summary>
    private static bool Verify(Verifier verifier, uint table) =>
        verifier.VerifyTableStart(table)
        && verifier.VerifyString(table, FlatTables.OffsetOf(2), false)
        && verifier.VerifyString(table, FlatTables.OffsetOf(3), false)
        && verifier.VerifyString(table, FlatTables.OffsetOf(4), false)
        && verifier.VerifyField(table, FlatTables.OffsetOf(5), sizeof(int), sizeof(int), false)
        && verifier.VerifyString(table, FlatTables.OffsetOf(6), false)
        && verifier.VerifyField(table, FlatTables.OffsetOf(7), sizeof(int), sizeof(int), false)
        && verifier.VerifyField(table, FlatTables.OffsetOf(8), sizeof(long), sizeof(long), false)
        && verifier.VerifyTableEnd(table);
}
