namespace Marrowick.Engine;

/// <summary>A point of a <see cref="Curve"/> with its incoming and outgoing slope.</summary>
public record struct CurveKey
{
    public float Time;
    public float Value;
    public float SlopeIn;
    public float SlopeOut;

    public CurveKey(float time, float value, float slopeIn = 0, float slopeOut = 0)
    {
        Time = time;
        Value = value;
        SlopeIn = slopeIn;
        SlopeOut = slopeOut;
    }
}
