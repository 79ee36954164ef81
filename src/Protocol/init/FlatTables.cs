using Google.FlatBuffers;

namespace Marrowick.Protocol.Flat;

/// <summary>Reads fields by their slots. Missing fields have default values.</summary>
internal static class FlatTables
{
    /// <summary>Returns the position of the root table.</summary>
    /// <exception cref="InvalidDataException">The buffer does not contain such a table.</exception>
    public static int FindRoot(ByteBuffer buffer, VerifyTableAction verify) =>
        new Verifier(buffer).VerifyBuffer(null, false, verify)
            ? buffer.GetInt(buffer.Position) + buffer.Position
            : throw new InvalidDataException("This is no such table.");

    public static short OffsetOf(int slot) => (short)(4 + 2 * slot);

    public static string? ReadText(this Table table, int slot) =>
        table.__offset(OffsetOf(slot)) is > 0 and var offset ? table.__string(offset + table.bb_pos) : null;

    public static int ReadInt(this Table table, int slot) =>
        table.__offset(OffsetOf(slot)) is > 0 and var offset ? table.bb.GetInt(offset + table.bb_pos) : 0;

    public static long ReadLong(this Table table, int slot) =>
        table.__offset(OffsetOf(slot)) is > 0 and var offset ? table.bb.GetLong(offset + table.bb_pos) : 0;

    public static sbyte ReadSbyte(this Table table, int slot) =>
        table.__offset(OffsetOf(slot)) is > 0 and var offset ? table.bb.GetSbyte(offset + table.bb_pos) : (sbyte)0;
}
