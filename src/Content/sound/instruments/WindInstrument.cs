/*
 * Renders a note of a pipe whose timbre comes from its properties, so one class serves both
 * "whistle" and "clarinet" in Instruments. Play sums the partials and the breath, shapes them, and
 * asks FrequencyAt for the pitch by which the phase moves on. The object holds settings only;
 * phase, noise and filters are made anew for each note.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Pipe that slides up to its note, with some breath in its tone.</summary>
internal sealed class WindInstrument : Instrument
{
    private const double StopTime = 0.02;

    /// <summary>Levels of the partials, from the lowest.</summary>
    public required double[] Partials { get; init; }

    /// <summary>Cents below the note at which it starts.</summary>
    public required double Slide { get; init; }

    /// <summary>In cents.</summary>
    public required double Vibrato { get; init; }

    /// <summary>Level of the breath.</summary>
    public required double Breath { get; init; }

    /// <summary>Seconds until the full level.</summary>
    public required double Rise { get; init; }

    public required double Level { get; init; }

    public override float[] Play(in Note note)
    {
        var sound = Wave.Silence(note.Length + 7 * StopTime);
        var noise = new Noise(note.Seed);
        // Narrow band at the pitch of the note, which colours the breath; it stays there even when
        // the note slides.
        var near = Biquad.Band(note.Frequency, 9);
        var air = Biquad.Band(3200, 0.8);
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (double)Mixer.SampleRate;
            var tone = 0.0;
            for (var k = 0; k < Partials.Length; k++)
                tone += Partials[k] * Math.Sin((k + 1) * phase);
            var gust = noise.Next();
            var breath = Breath * (1 + 2 * Math.Exp(-time / 0.03)) * (near.Next(gust) + 0.35 * air.Next(gust));

            var stop = Math.Exp(-Math.Max(0, time - note.Length) / StopTime);
            var rise = Wave.Soft(time, Rise);
            sound[i] = (float)(Level * note.Velocity * rise * stop * (tone + breath));
            // Summing small steps keeps the wave continuous while the pitch changes; multiplying
            // the current frequency by the time would make the phase jump.
            phase += 2 * Math.PI * FrequencyAt(note, time) / Mixer.SampleRate;
        }
        Wave.Close(sound, 0.03);
        return sound;
    }

    private double FrequencyAt(in Note note, double time)
    {
        // With a Slide of 45 the note starts 45 cents flat and is still about 17 cents flat after
        // 30 ms.
        var cents = -Slide * Math.Exp(-time / 0.03);
        if (time > 0.22)
            cents += Vibrato * Math.Min(1, (time - 0.22) / 0.15) * Math.Sin(2 * Math.PI * 5.3 * (time - 0.22));
        return note.FrequencyAt(time) * Math.Pow(2, cents / 1200);
    }
}
