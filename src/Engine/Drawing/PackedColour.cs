/*
 * Stores a colour in four bytes and converts it to and from the float Colour, rounding to the
 * nearest step of 1/255. The field offsets fix the order in memory, independent of the
 * constructor's order of red, green, blue, alpha.
 */
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>A colour of four bytes, in the order blue, green, red, alpha, which most windows use, too.</summary>
[StructLayout(LayoutKind.Explicit)]
public readonly record struct PackedColour(
    [field: FieldOffset(2)] byte R, [field: FieldOffset(1)] byte G, [field: FieldOffset(0)] byte B,
    [field: FieldOffset(3)] byte A = byte.MaxValue)
{
    /// <summary>
    /// Shares outside 0 to 1 are clamped, so brighter colours lose their excess here.
    /// </summary>
    public static implicit operator PackedColour(Colour colour) =>
        new(ToByte(colour.R), ToByte(colour.G), ToByte(colour.B), ToByte(colour.A));

    public static implicit operator Colour(PackedColour packed) =>
        new(packed.R / 255f, packed.G / 255f, packed.B / 255f, packed.A / 255f);

    public static PackedColour operator *(PackedColour a, PackedColour b) =>
        new(Multiply(a.R, b.R), Multiply(a.G, b.G), Multiply(a.B, b.B), Multiply(a.A, b.A));

    /// <summary>
    /// Adding 127 before the division rounds to nearest: 200 * 201 = 40200 gives 158, where plain
    /// division gives 157. Multiplying by 255 changes nothing.
    /// </summary>
    private static byte Multiply(byte a, byte b) => (byte)((a * b + byte.MaxValue / 2) / byte.MaxValue);

    /// <summary>
    /// The cast cuts off decimals, so 0.5 is added first: a share of 0.5 becomes 128, and 1 stays
    /// 255.
    /// </summary>
    private static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
