namespace Marrowick.Engine;

/// <summary>What one parameter of an event does to a property: the curve leads from the one to the other.</summary>
public sealed class SoundResponse
{
    public string Parameter = "";
    public SoundProperty Property;
    public Curve Curve = new();

    /// <summary>The parameter is a volume in dB.</summary>
    public static SoundResponse ToVolume(string parameter) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Volume,
        Curve = Curve.Line((-100, -100), (20, 20)),
    };

    /// <summary>Silent up to one value of the parameter, then rising to full strength at the other.</summary>
    public static SoundResponse ToPresence(string parameter, float silentAt, float fullAt) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Presence,
        Curve = Curve.Line((silentAt, 0), (fullAt, 1)),
    };

    /// <summary>As it is at 0, and as fast as given at 1.</summary>
    public static SoundResponse ToSpeed(string parameter, float speedAtOne) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Speed,
        Curve = Curve.Line((0, 1), (1, speedAtOne)),
    };
}
