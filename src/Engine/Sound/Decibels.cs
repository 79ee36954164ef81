namespace Marrowick.Engine;

internal static class Decibels
{
    /// <summary>Converts to a factor for samples.</summary>
    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);
}
