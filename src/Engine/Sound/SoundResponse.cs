namespace Marrowick.Engine;

/// <summary>Effect of a parameter on a property: the curve maps one to the other.</summary>
public sealed class SoundResponse
{
    public string Parameter = "";
    public SoundProperty Property;
    public Curve Curve = new();

    /// <summary>Uses the parameter as a volume in dB.</summary>
    public static SoundResponse ToVolume(string parameter) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Volume,
        Curve = Curve.Line((-100, -100), (20, 20)),
    };

    /// <summary>Fades from silence at one value of the parameter to full volume at another.</summary>
    public static SoundResponse ToPresence(string parameter, float silentAt, float fullAt) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Presence,
        Curve = Curve.Line((silentAt, 0), (fullAt, 1)),
    };

    /// <summary>Changes the speed from 1 at a value of 0 to the given factor at a value of 1.</summary>
    public static SoundResponse ToSpeed(string parameter, float speedAtOne) => new()
    {
        Parameter = parameter,
        Property = SoundProperty.Speed,
        Curve = Curve.Line((0, 1), (1, speedAtOne)),
    };
}
