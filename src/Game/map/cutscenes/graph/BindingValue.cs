/*
 * Holds one cutscene value as a type tag plus a set of storage fields, of which the tag says which
 * one counts. Numbers share two fields: floats, vectors, camera parameters and float ranges use
 * m_Vector3Value, while integers, booleans, integer vectors and integer ranges use
 * m_Vector3IntValue. Constructors and the Of methods set the tag together with the matching field.
 * Property getters and setters neither check nor change the tag, so only ToString chooses a field
 * by type.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Value of any type supported by cutscenes. Some types share a field, so the reader must ask for the right type.
/// </summary>
public sealed class BindingValue
{
    /// <summary>
    /// Changing this converts nothing; the same stored data is merely read differently by ToString
    /// and by NodeParam.isLocalValue.
    /// </summary>
    public BindingType type;
    /// <summary>
    /// Text for String, ConversationName, MapGroup and MapState. FMODEventRef has its own field, so
    /// stringValue does not return an event path.
    /// </summary>
    [Authored] private string m_StringValue = "";
    [Authored] private SceneObject? m_GameObjectValue;
    [Authored] private Vector3 m_Vector3Value;
    [Authored] private WholeNumbers m_Vector3IntValue;
    [Authored] private string m_FmodEventRefValue = "";
    [Authored] private MusicManager.MusicState m_MusicStateValue;
    private AudioEventInstance? m_AudioEventInstance;
    private Action? m_EventValue;

    public BindingValue() { }

    /// <summary>
    /// Leaves the storage at its defaults, so such a value reads as 0, false, null or empty text.
    /// RuntimeMapCutscene.Read relies on this for parameters it cannot resolve.
    /// </summary>
    public BindingValue(BindingType type) => this.type = type;

    public BindingValue(string value) => (type, m_StringValue) = (BindingType.String, value);

    public BindingValue(bool value) => (type, boolValue) = (BindingType.Bool, value);

    public BindingValue(SceneObject? value) => (type, m_GameObjectValue) = (BindingType.GameObject, value);

    public BindingValue(float value) => (type, floatValue) = (BindingType.Float, value);

    /// <summary>
    /// Z is stored as 0, so vector3Value can also read the result.
    /// </summary>
    public BindingValue(float x, float y) => (type, m_Vector3Value) = (BindingType.Vector2, new(x, y, 0));

    public BindingValue(AudioEventInstance? value) =>
        (type, m_AudioEventInstance) = (BindingType.AudioEventInstance, value);

    public BindingValue(MusicManager.MusicState value) => (type, m_MusicStateValue) = (BindingType.MusicState, value);

    public BindingValue(Action? value) => (type, m_EventValue) = (BindingType.EventHandler, value);

    public string stringValue
    {
        get => m_StringValue;
        set => m_StringValue = value;
    }

    /// <summary>
    /// Shares X with boolValue and with the lower bound of randIntValue: a range from 2 to 5 reads
    /// as 2 here.
    /// </summary>
    public int intValue => m_Vector3IntValue.X;

    public bool boolValue
    {
        // Only exactly 1 counts as true; a stored 2 reads as false.
        get => m_Vector3IntValue.X == 1;
        // Replaces X and keeps Y and Z. Setting true therefore also makes intValue return 1.
        set => m_Vector3IntValue = m_Vector3IntValue with { X = value ? 1 : 0 };
    }

    public SceneObject? gameObjectValue
    {
        get => m_GameObjectValue;
        set => m_GameObjectValue = value;
    }

    public float floatValue
    {
        get => m_Vector3Value.X;
        // Y and Z are kept, so on a Vector2 of (3, 4) setting 7 gives (7, 4).
        set => m_Vector3Value.X = value;
    }

    public Vector2 vector2Value
    {
        get => new(m_Vector3Value.X, m_Vector3Value.Y);
        // Z is kept: assigning (1, 2) to camera parameters (10, 20, 5) moves the position but
        // leaves the 5.
        set => (m_Vector3Value.X, m_Vector3Value.Y) = (value.X, value.Y);
    }

    public Vector3 vector3Value
    {
        get => m_Vector3Value;
        set => m_Vector3Value = value;
    }

    /// <summary>Returns a new random number on each read.</summary>
    public int randIntValue => Runtime.Random.Range(m_Vector3IntValue.X, m_Vector3IntValue.Y);

    /// <inheritdoc cref="randIntValue"/>
    public float randFloatValue => Runtime.Random.Range(m_Vector3Value.X, m_Vector3Value.Y);

    public AudioEventInstance? audioEventInstanceValue
    {
        get => m_AudioEventInstance;
        set => m_AudioEventInstance = value;
    }

    /// <summary>Event path of a sound.</summary>
    public string fmodEventRefValue => m_FmodEventRefValue;

    public MusicManager.MusicState musicStateValue
    {
        get => m_MusicStateValue;
        set => m_MusicStateValue = value;
    }

    public Action? eventValue
    {
        get => m_EventValue;
        set => m_EventValue = value;
    }

    /// <summary>Creates a value of a type that can only be authored.</summary>
    public static BindingValue Of(BindingType type, string text) => type == BindingType.FMODEventRef
        ? new(type) { m_FmodEventRefValue = text }
        : new(type) { m_StringValue = text };

    /// <inheritdoc cref="Of(BindingType, string)"/>
    public static BindingValue Of(BindingType type, Vector3 numbers) => new(type) { m_Vector3Value = numbers };

    /// <inheritdoc cref="Of(BindingType, string)"/>
    public static BindingValue Of(BindingType type, int x, int y = 0, int z = 0) =>
        new(type) { m_Vector3IntValue = new(x, y, z) };

    /// <summary>
    /// The text is for display, for example in node titles through NodeParam, and is rounded for
    /// some types, so it cannot serve to restore the value.
    /// </summary>
    public override string ToString()
    {
        var (x, y, z) = (m_Vector3Value.X, m_Vector3Value.Y, m_Vector3Value.Z);
        var whole = m_Vector3IntValue;
        // A range with equal bounds is shown as one number. Otherwise the bracket tells whether
        // the upper bound belongs to it: integers 2 and 5 give "[2 - 5)", floats give "[2 - 5]".
        return type switch
        {
            BindingType.None => "<None>",
            BindingType.String or BindingType.ConversationName or BindingType.MapGroup or BindingType.MapState =>
                m_StringValue,
            BindingType.Int => whole.X.ToString(CultureInfo.InvariantCulture),
            BindingType.Bool => boolValue.ToString(),
            BindingType.GameObject => m_GameObjectValue == null ? "null" : m_GameObjectValue.Name,
            BindingType.Float => Text($"{x}"),
            BindingType.Vector2 => Text($"{x:F2}, {y:F2}"),
            BindingType.Vector3 => Text($"{x}, {y}, {z}"),
            BindingType.CameraParams => Text($"({x:F0}, {y:F0}) zoom {z:F0}"),
            BindingType.Vector2Int => Text($"{whole.X}, {whole.Y}"),
            BindingType.Vector3Int => Text($"{whole.X}, {whole.Y}, {whole.Z}"),
            BindingType.RandIntRange => whole.X == whole.Y ? Text($"{whole.X}") : Text($"[{whole.X} - {whole.Y})"),
            BindingType.RandFloatRange => x == y ? Text($"{x}") : Text($"[{x} - {y}]"),
            BindingType.AudioEventInstance => m_AudioEventInstance?.EventName ?? "null",
            BindingType.FMODEventRef => m_FmodEventRefValue,
            BindingType.MusicState => m_MusicStateValue.ToString(),
            BindingType.EventHandler => "<Action>",
            _ => "??",
        };

        // Taking a FormattableString delays formatting until the invariant culture is applied, so
        // 1.5 never appears as "1,5". A plain string parameter would be formatted with the current
        // culture before the call.
        static string Text(FormattableString text) => FormattableString.Invariant(text);
    }

    /// <summary>Up to three integers, depending on the type.</summary>
    private struct WholeNumbers(int x, int y, int z)
    {
        /// <summary>
        /// An unset value is 0, 0, 0, which reads as false and as an integer 0.
        /// </summary>
        [Authored] public int X = x;
        [Authored] public int Y = y;
        [Authored] public int Z = z;
    }
}
