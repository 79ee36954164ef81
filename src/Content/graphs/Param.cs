using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Settings of nodes. The node decides the type of a value: a text may name a place, a sound or a conversation, and two
/// numbers may be a position or a random range.
/// </summary>
internal static class Param
{
    public static NodeParam Of(string text) => Local(new BindingValue(text));

    public static NodeParam Of(bool value) => Local(new BindingValue(value));

    public static NodeParam Of(int number) => Local(BindingValue.Of(BindingType.Int, number));

    public static NodeParam Of(float number) => Local(new BindingValue(number));

    public static NodeParam Of(float x, float y) => Local(new BindingValue(x, y));

    public static NodeParam Of(Vector2 place) => Local(new BindingValue(place.X, place.Y));

    /// <summary>Camera position and orthographic size, which is half of the visible height.</summary>
    public static NodeParam Of(Vector2 place, float zoom) =>
        Local(BindingValue.Of(BindingType.CameraParams, new Vector3(place, zoom)));

    public static NodeParam Of(SceneObject template) => Local(new BindingValue(template));

    public static NodeParam Of(MusicManager.MusicState music) => Local(new BindingValue(music));

    /// <summary>Value of this binding when the scene is played.</summary>
    public static NodeParam From(string binding) => new() { runtimeBindingName = binding };

    /// <summary>Converts the value to the wanted type; null when that is impossible.</summary>
    public static BindingValue? Fit(BindingValue value, BindingType wanted)
    {
        if (value.type == wanted)
            return value;
        var x = value.floatValue;
        return (value.type, wanted) switch
        {
            (BindingType.String, BindingType.ConversationName or BindingType.MapGroup or BindingType.MapState
                or BindingType.FMODEventRef) => BindingValue.Of(wanted, value.stringValue),
            (BindingType.Int, BindingType.Float) => new BindingValue((float)value.intValue),
            (BindingType.Int, BindingType.RandIntRange) => BindingValue.Of(wanted, value.intValue, value.intValue + 1),
            (BindingType.Int, BindingType.RandFloatRange) =>
                BindingValue.Of(wanted, new Vector3(value.intValue, value.intValue, 0)),
            (BindingType.Float, BindingType.RandFloatRange) => BindingValue.Of(wanted, new Vector3(x, x, 0)),
            (BindingType.Vector2, BindingType.RandFloatRange) => BindingValue.Of(wanted, value.vector3Value),
            (BindingType.Vector2, BindingType.RandIntRange) =>
                BindingValue.Of(wanted, (int)x, (int)value.vector2Value.Y),
            _ => null,
        };
    }

    private static NodeParam Local(BindingValue value) => new() { _type = value.type, localValue = value };
}
