using System.Globalization;
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// One value of any kind that scenes know. Several kinds share one place, and whoever reads asks for the kind that he
/// expects.
/// </summary>
public sealed class BindingValue
{
    public BindingType type;
    [Authored] private string _stringValue = "";
    [Authored] private SceneObject? _gameObjectValue;
    [Authored] private Vector3 _vector3Value;
    [Authored] private WholeNumbers _vector3IntValue;
    [Authored] private string _fmodEventRefValue = "";
    [Authored] private MusicManager.MusicState _musicStateValue;
    private AudioEventInstance? _audioEventInstance;
    private Action? _eventValue;

    public BindingValue() { }

    public BindingValue(BindingType type) => this.type = type;

    public BindingValue(string value) => (type, _stringValue) = (BindingType.String, value);

    public BindingValue(bool value) => (type, boolValue) = (BindingType.Bool, value);

    public BindingValue(SceneObject? value) => (type, _gameObjectValue) = (BindingType.GameObject, value);

    public BindingValue(float value) => (type, floatValue) = (BindingType.Float, value);

    public BindingValue(float x, float y) => (type, _vector3Value) = (BindingType.Vector2, new(x, y, 0));

    public BindingValue(AudioEventInstance? value) =>
        (type, _audioEventInstance) = (BindingType.AudioEventInstance, value);

    public BindingValue(MusicManager.MusicState value) => (type, _musicStateValue) = (BindingType.MusicState, value);

    public BindingValue(Action? value) => (type, _eventValue) = (BindingType.EventHandler, value);

    public string stringValue
    {
        get => _stringValue;
        set => _stringValue = value;
    }

    public int intValue => _vector3IntValue.X;

    public bool boolValue
    {
        get => _vector3IntValue.X == 1;
        set => _vector3IntValue = _vector3IntValue with { X = value ? 1 : 0 };
    }

    public SceneObject? gameObjectValue
    {
        get => _gameObjectValue;
        set => _gameObjectValue = value;
    }

    public float floatValue
    {
        get => _vector3Value.X;
        set => _vector3Value.X = value;
    }

    public Vector2 vector2Value
    {
        get => new(_vector3Value.X, _vector3Value.Y);
        set => (_vector3Value.X, _vector3Value.Y) = (value.X, value.Y);
    }

    public Vector3 vector3Value
    {
        get => _vector3Value;
        set => _vector3Value = value;
    }

    /// <summary>Another one each time.</summary>
    public int randIntValue => Runtime.Random.Range(_vector3IntValue.X, _vector3IntValue.Y);

    /// <inheritdoc cref="randIntValue"/>
    public float randFloatValue => Runtime.Random.Range(_vector3Value.X, _vector3Value.Y);

    public AudioEventInstance? audioEventInstanceValue
    {
        get => _audioEventInstance;
        set => _audioEventInstance = value;
    }

    /// <summary>The path of a sound.</summary>
    public string fmodEventRefValue => _fmodEventRefValue;

    public MusicManager.MusicState musicStateValue
    {
        get => _musicStateValue;
        set => _musicStateValue = value;
    }

    public Action? eventValue
    {
        get => _eventValue;
        set => _eventValue = value;
    }

    /// <summary>For the kinds that are only ever authored.</summary>
    public static BindingValue Of(BindingType type, string text) => type == BindingType.FMODEventRef
        ? new(type) { _fmodEventRefValue = text }
        : new(type) { _stringValue = text };

    /// <inheritdoc cref="Of(BindingType, string)"/>
    public static BindingValue Of(BindingType type, Vector3 numbers) => new(type) { _vector3Value = numbers };

    /// <inheritdoc cref="Of(BindingType, string)"/>
    public static BindingValue Of(BindingType type, int x, int y = 0, int z = 0) =>
        new(type) { _vector3IntValue = new(x, y, z) };

    public override string ToString()
    {
        var (x, y, z) = (_vector3Value.X, _vector3Value.Y, _vector3Value.Z);
        var whole = _vector3IntValue;
        return type switch
        {
            BindingType.None => "<None>",
            BindingType.String or BindingType.ConversationName or BindingType.MapGroup or BindingType.MapState =>
                _stringValue,
            BindingType.Int => whole.X.ToString(CultureInfo.InvariantCulture),
            BindingType.Bool => boolValue.ToString(),
            BindingType.GameObject => _gameObjectValue == null ? "null" : _gameObjectValue.Name,
            BindingType.Float => Text($"{x}"),
            BindingType.Vector2 => Text($"{x:F2}, {y:F2}"),
            BindingType.Vector3 => Text($"{x}, {y}, {z}"),
            BindingType.CameraParams => Text($"({x:F0}, {y:F0}) zoom {z:F0}"),
            BindingType.Vector2Int => Text($"{whole.X}, {whole.Y}"),
            BindingType.Vector3Int => Text($"{whole.X}, {whole.Y}, {whole.Z}"),
            BindingType.RandIntRange => whole.X == whole.Y ? Text($"{whole.X}") : Text($"[{whole.X} - {whole.Y})"),
            BindingType.RandFloatRange => x == y ? Text($"{x}") : Text($"[{x} - {y}]"),
            BindingType.AudioEventInstance => _audioEventInstance?.EventName ?? "null",
            BindingType.FMODEventRef => _fmodEventRefValue,
            BindingType.MusicState => _musicStateValue.ToString(),
            BindingType.EventHandler => "<Action>",
            _ => "??",
        };

        static string Text(FormattableString text) => FormattableString.Invariant(text);
    }

    /// <summary>Up to three, as the kind needs them.</summary>
    private struct WholeNumbers(int x, int y, int z)
    {
        [Authored] public int X = x;
        [Authored] public int Y = y;
        [Authored] public int Z = z;
    }
}
