namespace Marrowick.Content;

/// <summary>Drum or other percussion without pitch.</summary>
/// <param name="seconds">Length until it has faded out.</param>
/// <param name="strike">Adds the sound to an empty buffer; the number is a random seed.</param>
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
