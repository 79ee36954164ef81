namespace Marrowick.Engine;

/// <summary>A named value by which the game changes a playing sound.</summary>
public sealed class SoundParameter
{
    public string Name = "";
    public float Value;

    /// <summary>Duration in seconds of every change of the value.</summary>
    public float Glide;
}
