namespace Marrowick.Engine;

/// <summary>A number by which the game changes a sound while it plays.</summary>
public sealed class SoundParameter
{
    public string Name = "";
    public float Value;

    /// <summary>Seconds in which it goes from one value to the next, however far that is.</summary>
    public float Glide;
}
