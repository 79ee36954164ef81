/*
 * Answers the interval and speed keys of game 7 from its difficulty values, and turns the water
 * speed text into a vector. Both overrides hand what they don't cover to the base class.
 */
using System.Globalization;
using System.Numerics;

namespace Marrowick.Game;

public sealed class MiniGame7ParamsHelper(MiniGame miniGame) : MiniGame1ParamsHelper(miniGame)
{
    public override float GetFloatParameter(ParameterName key)
    {
        // Callers ask for the singular key, but the value is looked up under the plural one. None
        // marks a key without such a list.
        var list = key switch
        {
            ParameterName.Bombmininterval => ParameterName.Bombminintervals,
            ParameterName.Bombmaxinterval => ParameterName.Bombmaxintervals,
            ParameterName.Powerspeed => ParameterName.Powerspeeds,
            _ => ParameterName.None,
        };
        return list != ParameterName.None && GetDifficulty(list) is { } value
            ? ToFloat(value)
            : base.GetFloatParameter(key);
    }

    /// <summary>Converts a single number to an upward speed.</summary>
    public override T GetParameterValueFor<T>(ParameterName key)
    {
        if (key != ParameterName.Waterspeed || m_MiniGame.GetStringParameter(key) is not { Length: > 0 } text)
            return base.GetParameterValueFor<T>(key);
        // The invariant culture reads "1.5" alike on every device. A part that is not a number
        // throws.
        var parts = Array.ConvertAll(text.Split(','), static part => float.Parse(part, CultureInfo.InvariantCulture));
        // "3" gives (0, 3) and "1,3" gives (1, 3); further parts are ignored.
        if (typeof(T) == typeof(Vector2))
            return (T)(object)(parts is [var x, var y, ..] ? new Vector2(x, y) : new Vector2(0, parts[0]));
        if (typeof(T) == typeof(Vector3))
            return (T)(object)(parts is [var x, var y, var z, ..] ? new Vector3(x, y, z) : new Vector3(0, parts[0], 0));
        return base.GetParameterValueFor<T>(key);
    }
}
