using System.Globalization;

namespace Marrowick.Content;

/// <summary>Number, text or boolean that reports being read as another type.</summary>
internal sealed class WatchedValue(object value, Action<string> complain) : IConvertible
{
    /// <summary>Whether the value has been read.</summary>
    public bool IsTaken { get; private set; }

    public TypeCode GetTypeCode() => TypeCode.Object;

    public bool ToBoolean(IFormatProvider? provider) => Take<bool>(value is bool, "true or false");

    public int ToInt32(IFormatProvider? provider) =>
        (int)Take<long>(value is >= (long)int.MinValue and <= int.MaxValue, "a whole number");

    public long ToInt64(IFormatProvider? provider) => Take<long>(value is long, "a whole number");

    public float ToSingle(IFormatProvider? provider) => (float)ToDouble(provider);

    public double ToDouble(IFormatProvider? provider) =>
        value is long ? Take<long>(true, "") : Take<double>(value is double, "a number");

    /// <summary>Never reports: anything can be read as text, and error messages do so.</summary>
    public string ToString(IFormatProvider? provider)
    {
        IsTaken = true;
        return Convert.ToString(value, CultureInfo.InvariantCulture)!;
    }

    // No table holds values of these types.
    public byte ToByte(IFormatProvider? provider) => throw new InvalidCastException();

    public char ToChar(IFormatProvider? provider) => throw new InvalidCastException();

    public DateTime ToDateTime(IFormatProvider? provider) => throw new InvalidCastException();

    public decimal ToDecimal(IFormatProvider? provider) => throw new InvalidCastException();

    public short ToInt16(IFormatProvider? provider) => throw new InvalidCastException();

    public sbyte ToSByte(IFormatProvider? provider) => throw new InvalidCastException();

    public object ToType(Type type, IFormatProvider? provider) => throw new InvalidCastException();

    public ushort ToUInt16(IFormatProvider? provider) => throw new InvalidCastException();

    public uint ToUInt32(IFormatProvider? provider) => throw new InvalidCastException();

    public ulong ToUInt64(IFormatProvider? provider) => throw new InvalidCastException();

    /// <summary>Returns zero after a fault, so that one build shows all faults.</summary>
    private T Take<T>(bool fits, string wanted) where T : struct
    {
        IsTaken = true;
        if (fits)
            return (T)value;
        complain($"{wanted} belongs here");
        return default;
    }
}
