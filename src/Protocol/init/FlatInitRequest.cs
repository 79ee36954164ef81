/*
 * Reads and writes the init request as a FlatBuffers table. A reader enters through
 * GetRootAsFlatInitRequest, which verifies the buffer before any property looks into it. A writer
 * creates the strings first, then calls Start, the Add methods, End and Finish in this order,
 * because the builder allows no string to be created inside an open table.
 */
using Google.FlatBuffers;

namespace Marrowick.Protocol.Flat;

/// <summary>The first request of each start, in FlatBuffers format.</summary>
public struct FlatInitRequest : IFlatbufferObject
{
    /// <summary>
    /// Slots 0 to 3. Slot 0 is neither read, written nor verified here, but it still counts, so
    /// language stays in slot 1.
    /// </summary>
    private const int Slots = 4;

    private Table m_Table;

    public readonly ByteBuffer ByteBuffer => m_Table.bb;

    public readonly string? Language => m_Table.ReadText(1);

    public readonly string? DeviceModel => m_Table.ReadText(2);

    public readonly FlatClientPlatform Platform => (FlatClientPlatform)m_Table.ReadSbyte(3);

    /// <exception cref="InvalidDataException">The buffer does not contain such a table.</exception>
    public static FlatInitRequest GetRootAsFlatInitRequest(ByteBuffer buffer)
    {
        var request = new FlatInitRequest();
        request.__init(FlatTables.FindRoot(buffer, Verify), buffer);
        return request;
    }

    public static void StartFlatInitRequest(FlatBufferBuilder builder) => builder.StartTable(Slots);

    public static void AddLanguage(FlatBufferBuilder builder, StringOffset language) =>
        builder.AddOffset(1, language.Value, 0);

    public static void AddDeviceModel(FlatBufferBuilder builder, StringOffset deviceModel) =>
        builder.AddOffset(2, deviceModel.Value, 0);

    /// <summary>
    /// The builder leaves out a value equal to the default 0, so ios takes no space and is read
    /// back from the missing field.
    /// </summary>
    public static void AddPlatform(FlatBufferBuilder builder, FlatClientPlatform platform) =>
        builder.AddSbyte(3, (sbyte)platform, 0);

    public static Offset<FlatInitRequest> EndFlatInitRequest(FlatBufferBuilder builder) => new(builder.EndTable());

    public static void FinishFlatInitRequestBuffer(FlatBufferBuilder builder, Offset<FlatInitRequest> request) =>
        builder.Finish(request.Value);

    public void __init(int position, ByteBuffer buffer) => m_Table = new Table(position, buffer);

    /// <summary>
    /// The false arguments make fields optional: a missing one passes and reads as null or 0. Slot
    /// 3 lies at vtable offset 4 + 2 * 3 = 10.
    /// </summary>
    private static bool Verify(Verifier verifier, uint table) =>
        verifier.VerifyTableStart(table)
        && verifier.VerifyString(table, FlatTables.OffsetOf(1), false)
        && verifier.VerifyString(table, FlatTables.OffsetOf(2), false)
        && verifier.VerifyField(table, FlatTables.OffsetOf(3), sizeof(sbyte), sizeof(sbyte), false)
        && verifier.VerifyTableEnd(table);
}
