using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Settings of nodes. What kind of value a setting wants the node knows, so a text may name a place, a sound or a
/// conversation, and two numbers may be a place in the world or a range to draw from.
/// </summary>
internal static class Param
{
    public static NodeParam Of(string text) => Local(new BindingValue(text));

    public static NodeParam Of(bool value) => Local(new BindingValue(value));

    public static NodeParam Of(int number) => Local(BindingValue.Of(BindingType.Int, number));

    public static NodeParam Of(float number) => Local(new BindingValue(number));

    public static NodeParam Of(float x, float y) => Local(new BindingValue(x, y));

    public static NodeParam Of(Vector2 place) => Local(new BindingValue(place.X, place.Y));

    /// <summary>Where the camera looks, and half of the height that it sees.</summary>
    public static NodeParam Of(Vector2 place, float zoom) =>
        Local(BindingValue.Of(BindingType.CameraParams, new Vector3(place, zoom)));

    /// <summary>A template in a bundle.</summary>
    public static NodeParam Of(SceneObject template) => Local(new BindingValue(template));

    public static NodeParam Of(MusicManager.MusicState music) => Local(new BindingValue(music));

    /// <summary>What is known under that name when the scene is played.</summary>
    public static NodeParam From(string binding) => new() { runtimeBindingName = binding };

    /// <summary>The same value as the kind that is wanted; null when it cannot be one.</summary>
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
