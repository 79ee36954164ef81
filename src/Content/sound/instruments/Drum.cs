namespace Marrowick.Content;

/// <summary>A drum, or another thing that has no pitch.</summary>
/// <param name="seconds">Until it has rung out.</param>
/// <param name="strike">Adds its sound to the silence; the number is a seed.</param>
internal sealed class Drum(double seconds, double level, Action<float[], int> strike) : Instrument
{
    public override float[] Play(in Note note)
    {
        var sound = Wave.Silence(seconds);
        strike(sound, note.Seed);
        Wave.Scale(sound, level * note.Velocity);
        Wave.Close(sound, 0.012);
        return sound;
    }
}
