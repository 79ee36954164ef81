namespace Marrowick.Engine;

internal static class Decibels
{
    /// <summary>What samples are multiplied by.</summary>
    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);
}
