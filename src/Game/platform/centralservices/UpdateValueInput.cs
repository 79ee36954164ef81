/*
 * Collects the name, column, value and operation of one profile update as text, which UpdateValue
 * then reads field by field. The typed Val methods end in DoVal, which stores a type tag together
 * with culture-independent text. Each method returns the same instance for chaining; their order
 * does not matter, as a later call merely overwrites what an earlier one of its kind set. Fields
 * that were not set stay null.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>Builder for a change of one profile field.</summary>
public sealed class UpdateValueInput
{
    public UpdateValueInput(string name)
    {
        ArgumentNullException.ThrowIfNull(name);
        mName = name;
    }

    public string mName { get; }

    public string? mColType { get; private set; }

    public string? mMapKey { get; private set; }

    public string? mValType { get; private set; }

    public string? mVal { get; private set; }

    public string? mOp { get; private set; }

    public UpdateValueInput ValNumberFromInt64(long val) => DoVal("int", val.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Rounds to two decimals: 1.239 is sent as 1.24, whereas ValNumberFromDecimal keeps its
    /// digits.
    /// </summary>
    public UpdateValueInput ValNumberFromDouble(double val) =>
        DoVal("float", val.ToString("F2", CultureInfo.InvariantCulture));

    public UpdateValueInput ValNumberFromDecimal(decimal val) =>
        DoVal("float", val.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Spelled out because bool.ToString would give True and False with capitals.
    /// </summary>
    public UpdateValueInput ValBool(bool val) => DoVal("bool", val ? "true" : "false");

    public UpdateValueInput ValString(string val)
    {
        ArgumentNullException.ThrowIfNull(val);
        return DoVal("string", val);
    }

    public UpdateValueInput ValVersion(Version val)
    {
        ArgumentNullException.ThrowIfNull(val);
        return ValVersionFromString(val.ToString());
    }

    public UpdateValueInput ValVersionFromString(string val)
    {
        ArgumentNullException.ThrowIfNull(val);
        return DoVal("version", val);
    }

    /// <summary>Ignores the time zone of the date.</summary>
    public UpdateValueInput ValTimestamp(DateTime val) =>
        ValTimestampFromUnixMS((val.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond);

    /// <summary>
    /// Milliseconds become seconds: 2000 gives 2, and 1500 gives 1.5, divided as decimal to keep
    /// the fraction exact.
    /// </summary>
    public UpdateValueInput ValTimestampFromUnixMS(long val) => DoVal(
        "timestamp",
        val % 1000 == 0
            ? (val / 1000).ToString(CultureInfo.InvariantCulture)
            : (val / 1000m).ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets one entry of a map field.</summary>
    public UpdateValueInput ColMap(string mapKey)
    {
        ArgumentNullException.ThrowIfNull(mapKey);
        return DoCol("map", mapKey);
    }

    public UpdateValueInput DoOp(string? op)
    {
        mOp = op;
        return this;
    }

    /// <summary>
    /// Sets both together, so the type tag never describes an older value.
    /// </summary>
    public UpdateValueInput DoVal(string? valType, string? val)
    {
        (mValType, mVal) = (valType, val);
        return this;
    }

    public UpdateValueInput DoCol(string? colType, string? mapKey)
    {
        (mColType, mMapKey) = (colType, mapKey);
        return this;
    }
}
