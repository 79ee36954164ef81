/*
 * Gives typed access to the dictionaries and lists that Json.Parse produces. Plain scalar getters
 * run through GetRawObject, which reports a missing member, and ConvertMember, which adds context
 * to conversion errors; most optional ones run through GetOpt, which falls back to the default.
 * Objects and lists are cast rather than converted. Reads go to the current dictionary, which
 * SetDict can replace between records, so a parser kept after its parse function returns may show
 * another record.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// Reads members of a parsed JSON object. Plain getters report a missing member once and return the default value; a
/// value that cannot be converted fails the whole record. "Opt" getters silently return the given default for both.
/// Null members count as missing.
/// </summary>
public sealed partial class DictParser
{
    /// <summary>Excluded from stack traces, so that reports name the parse function.</summary>
    private static readonly Type[] s_ParserClasses = [typeof(DictParser)];

    /// <summary>
    /// Names the record type in error messages; it stays the same when SetDict switches objects.
    /// </summary>
    private readonly string m_ParsingTypeName;
    /// <summary>
    /// Null stands for no object, in which case every member counts as missing.
    /// </summary>
    private Dictionary<string, object?>? m_Dict;

    public DictParser(Dictionary<string, object?>? dict, string? parsingTypeName)
    {
        m_Dict = dict;
        m_ParsingTypeName = parsingTypeName ?? "";
    }

    public DictParser(Dictionary<string, object?>? dict, Type parsingType) : this(dict, parsingType.Name) { }

    /// <summary>
    /// Hands out the dictionary itself, not a copy. GetParsedObjects checks it to leave null list
    /// elements unparsed.
    /// </summary>
    public Dictionary<string, object?>? SourceDict => m_Dict;

    /// <summary>Switches this parser to another object, so that a list can reuse one parser.</summary>
    public void SetDict(Dictionary<string, object?>? newDict) => m_Dict = newDict;

    /// <summary>
    /// A missing member is reported and yields a child without an object, whose plain getters then
    /// report their own members too. A member of another type throws.
    /// </summary>
    public DictParser GetChildDictParser(string key, Type parsingType) => new(GetDict(key), parsingType);

    /// <summary>Returns true even when the member is null.</summary>
    public bool HasField(string key) => m_Dict is not null && m_Dict.ContainsKey(key);

    /// <summary>
    /// The getters of this class pass null as the default, so that they can tell a missing member
    /// from a present one and choose their own fallback.
    /// </summary>
    public object? GetOptRawObject(string key, object? defaultValue) =>
        m_Dict is null ? null : m_Dict.GetValueOrDefault(key) ?? defaultValue;

    public object? GetRawObject(string key, Dictionary<string, object?>? requestParams = null)
    {
        // Null is still returned after the report, so callers must accept it: Cast passes it on
        // and the converters turn it into 0, false or an empty string.
        var value = GetOptRawObject(key, null);
        if (value is null)
            ReportMissing(key, requestParams);
        return value;
    }

    /// <summary>
    /// Numeric text is accepted as well. 2.5 gives 2 and 3.5 gives 4, while 3000000000 overflows
    /// and throws InvalidDataException.
    /// </summary>
    public int GetInt(string key) => Get(key, ToInt);

    /// <summary>
    /// For 3000000000 this returns defaultValue, because GetOpt catches the overflow.
    /// </summary>
    public int GetOptInt(string key, int defaultValue) => GetOpt(key, defaultValue, ToInt);

    public long GetLong(string key) => Get(key, ToLong);

    public long GetOptLong(string key, long defaultValue) => GetOpt(key, defaultValue, ToLong);

    public float GetFloat(string key) => Get(key, ToFloat);

    public float GetOptFloat(string key, float defaultValue) => GetOpt(key, defaultValue, ToFloat);

    public double GetDouble(string key) => Get(key, ToDouble);

    public double GetOptDouble(string key, double defaultValue) => GetOpt(key, defaultValue, ToDouble);

    /// <summary>
    /// Numbers other than 0 are true. Text must be "true" or "false" in any case; "1" as text
    /// fails.
    /// </summary>
    public bool GetBool(string key) => Get(key, ToBool);

    public bool GetOptBool(string key, bool defaultValue) => GetOpt(key, defaultValue, ToBool);

    public string GetString(string key) => Get(key, ToText);

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? GetOptString(string key, string? defaultValue) => GetOpt(key, defaultValue, ToText);

    /// <summary>
    /// The time conversion runs inside ConvertMember, so its conversion errors also carry the
    /// member's name.
    /// </summary>
    public DateTime GetDateTimeFromUnixTimeMs(string key) =>
        Get(key, value => DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(ToLong(value)));

    /// <summary>Reports a null member and returns the Unix epoch.</summary>
    public DateTime GetOptDateTimeFromUnixTimeMs(string key, DateTime defaultValue) =>
        HasField(key) ? Try(() => GetDateTimeFromUnixTimeMs(key), defaultValue) : defaultValue;

    /// <summary>Parses an ISO date such as "2026-05-01T12:00:00Z" into local time.</summary>
    public DateTime GetOptDate(string key, DateTime defaultValue) =>
        GetOpt(key, defaultValue, static value => DateTime.Parse(ToText(value), CultureInfo.InvariantCulture));

    /// <summary>
    /// A missing member reaches convertStringToEnum as an empty string, after the report, so that
    /// function must cope with one.
    /// </summary>
    public T GetEnum<T>(string key, Func<string, T> convertStringToEnum) =>
        Get(key, value => convertStringToEnum(ToText(value)));

    /// <summary>
    /// HasField comes first so that an absent member is not reported. A null member passes that
    /// test, is reported by GetEnum and is converted from an empty string.
    /// </summary>
    public T GetOptEnum<T>(string key, Func<string, T> convertStringToEnum, T defaultValue) =>
        HasField(key) ? Try(() => GetEnum(key, convertStringToEnum), defaultValue) : defaultValue;

    public Dictionary<string, object?>? GetDict(string key, Dictionary<string, object?>? requestParams = null) =>
        Cast<Dictionary<string, object?>>(key, GetRawObject(key, requestParams));

    /// <summary>
    /// The type test also sends a member that is not an object to the default, where GetDict would
    /// throw.
    /// </summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public Dictionary<string, object?>? GetOptDict(string key, Dictionary<string, object?>? defaultValue) =>
        GetOptRawObject(key, null) as Dictionary<string, object?> ?? defaultValue;

    public List<object?>? GetList(string key) => Cast<List<object?>>(key, GetRawObject(key));

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public List<object?>? GetOptList(string key, List<object?>? defaultValue) =>
        GetOptRawObject(key, null) as List<object?> ?? defaultValue;

    public bool[] GetBoolArray(string key) => GetArray(key, ToBool);

    public float[] GetFloatArray(string key) => GetArray(key, ToFloat);

    public int[] GetIntArray(string key) => GetArray(key, ToInt);

    public string[] GetStringArray(string key) => GetArray(key, ToText);

    /// <summary>
    /// Duplicates collapse and a missing list gives an empty set.
    /// </summary>
    public HashSet<int> GetIntSet(string key) => [.. GetIntArray(key)];

    public T[] GetEnumArray<T>(string key, Func<string, T> convertStringToEnum) =>
        GetArray(key, value => convertStringToEnum(ToText(value)));

    public override string ToString() => $"DictParser({m_ParsingTypeName})";

    // Rounds halves to even; throws when out of range.
    private static int ToInt(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    private static long ToLong(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    private static float ToFloat(object? value) => Convert.ToSingle(value, CultureInfo.InvariantCulture);

    private static double ToDouble(object? value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);

    private static bool ToBool(object? value) => Convert.ToBoolean(value, CultureInfo.InvariantCulture);

    /// <summary>
    /// The invariant culture keeps numbers independent of the player's settings: 1.5 is always
    /// "1.5".
    /// </summary>
    private static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Null goes to the converter on purpose: after the report, Convert maps it to the default of
    /// the type, or to an empty string for text.
    /// </summary>
    private T Get<T>(string key, Func<object?, T> convert) => ConvertMember(key, GetRawObject(key), convert);

    private T GetOpt<T>(string key, T defaultValue, Func<object?, T> convert)
    {
        var value = GetOptRawObject(key, null);
        // Must precede the conversion, since Convert would turn null into 0 or false instead of
        // defaultValue.
        if (value is null)
            return defaultValue;
        try
        {
            return convert(value);
        }
        catch (Exception e) when (IsConversionFault(e))
        {
            return defaultValue;
        }
    }

    private T[] GetArray<T>(string key, Func<object?, T> convert)
    {
        // Reads through the optional getter, so a missing member, or one that is not a list, gives
        // an empty array without a report.
        var items = GetOptList(key, null);
        if (items is null)
            return [];
        var values = new T[items.Count];
        // Elements keep their positions, and null ones become 0, false or empty text. One bad
        // element fails the whole array: 1 and "x" read as integers throw.
        for (var i = 0; i < values.Length; i++)
            values[i] = ConvertMember(key, items[i], convert);
        return values;
    }

    /// <summary>Adds the member's name to conversion errors.</summary>
    private T ConvertMember<T>(string key, object? value, Func<object?, T> convert)
    {
        try
        {
            return convert(value);
        }
        catch (Exception e) when (IsConversionFault(e))
        {
            // InvalidDataException is not among the conversion faults, so an outer GetOpt or
            // ConvertMember lets it pass without swallowing or wrapping it again.
            throw new InvalidDataException($"{m_ParsingTypeName}, '{key}': {e.Message}", e);
        }
    }

    /// <summary>
    /// ArgumentException includes its subclasses, such as ArgumentOutOfRangeException. Other types
    /// thrown by a converter escape both GetOpt and ConvertMember.
    /// </summary>
    private static bool IsConversionFault(Exception fault) =>
        fault is FormatException or InvalidCastException or OverflowException or ArgumentException;

    /// <summary>Casts a member that must be an object or a list.</summary>
    private T? Cast<T>(string key, object? value) where T : class
    {
        // Null passes through, leaving the caller to decide what a missing member means.
        if (value is null or T)
            return (T?)value;
        var wanted = typeof(T) == typeof(List<object?>) ? "a list" : "an object";
        throw new InvalidDataException($"{m_ParsingTypeName}, '{key}': {wanted} is expected.");
    }

    /// <summary>
    /// Catches every exception, unlike GetOpt, because read may run a caller's parse function that
    /// can throw other types, or a getter that throws InvalidDataException.
    /// </summary>
    private static T Try<T>(Func<T> read, T defaultValue)
    {
        try
        {
            return read();
        }
        catch (Exception)
        {
            return defaultValue;
        }
    }

    private void ReportMissing(string key, Dictionary<string, object?>? requestParams)
    {
        // Both dictionaries are written with WriteForLog, which drops some members, masks
        // credentials and shortens the text; plain Write would log them in full.
        var request = requestParams is null ? "" : $"\n- Request Params: {Json.WriteForLog(requestParams)}";
        DebugUtils.LogError(
            $"[Parse] {m_ParsingTypeName}: ERROR! Missing non optional field '{key}'! If this is OK, use an 'Opt' "
            + $"parsing function instead.\n- Available dictionary data: {Json.WriteForLog(m_Dict)}{request}",
            omitClassesFromStackTrace: s_ParserClasses);
    }
}
