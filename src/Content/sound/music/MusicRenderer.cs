/*
 * Turns a score into one stereo recording per layer. Each layer plays its parts into mono lines,
 * pans them into a direct mix, feeds a reverb send, adds the room and brightens the result;
 * MasterBus then levels all layers together. In a loop, notes, reverb and filter carry over from
 * the end to the start, so that the one leads into the other; otherwise a tail is added and faded
 * out.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Renders a score, one recording for each layer. Together the layers are the whole piece.</summary>
internal sealed class MusicRenderer(Score score)
{
    /// <summary>Seconds of decay after the end of a piece that does not loop.</summary>
    private const double Tail = 1.6;

    /// <summary>
    /// Added to the velocity by bar, over phrases of eight bars; bar 9 starts again with the first
    /// value.
    /// </summary>
    private static readonly double[] s_PhraseVelocity = [0, 0.02, 0.05, 0, 0.02, 0.06, 0.04, -0.05];

    private readonly int m_Length = score.Length + (score.Loops ? 0 : Wave.CountOf(Tail));

    /// <summary>Returns the layers in order.</summary>
    public Stereo[] Render()
    {
        var layers = ParallelWork.Run(score.Layers, RenderLayer).ToArray();
        new MasterBus(score.Loops).Apply(layers);
        return layers;
    }

    private Stereo RenderLayer(string name)
    {
        var direct = new Stereo(m_Length);
        var send = new float[m_Length];
        // Numbered before the filter, so a part keeps its number, and with it the seeds of its
        // notes, whatever layer it is in.
        var parts = score.Parts.Index().Where(part => part.Item.Layer == name);
        foreach (var (number, part) in parts)
        {
            var line = PlayPart(part, number);
            // Pan from -1 to 1 becomes an angle from 0 to 90 degrees. Cosine and sine keep the
            // total power equal across it: pan 0 sends 0.71 of the level, times 1.2, to either
            // side.
            var (gain, angle) = (Wave.Gain(part.Gain), (part.Pan + 1) * Math.PI / 4);
            Wave.Add(line, direct.Left, 0, 1.2 * gain * Math.Cos(angle));
            Wave.Add(line, direct.Right, 0, 1.2 * gain * Math.Sin(angle));
            Wave.Add(line, send, 0, gain * Wave.Gain(part.Send));
        }
        AddRoom(send, direct);
        foreach (var side in direct.Sides)
        {
            AddShelf(side);
            if (!score.Loops)
                Wave.Close(side, 0.2);
        }
        return direct;
    }

    private float[] PlayPart(ScorePart part, int number)
    {
        // PlayNote is lazy; ToArray makes it render inside the work item and not in the loop
        // below.
        var sounds = ParallelWork.Run(
            part.Notes.Index(), entry => PlayNote(part, entry.Item, 10_000 * number + 8 * entry.Index).ToArray());
        var line = new float[m_Length];
        foreach (var (start, sound) in sounds.SelectMany(static chord => chord))
            AddRound(sound, line, start);
        return line;
    }

    private IEnumerable<(int Start, float[] Sound)> PlayNote(ScorePart part, ScoreNote note, int seed)
    {
        var velocity = (note.Accent + 2) / 10.0 + s_PhraseVelocity[(note.Bar - 1) % s_PhraseVelocity.Length];
        var start = score.PlaceOf(note.Bar, note.Start);
        var length = (score.PlaceOf(note.Bar, note.Start + note.Length) - start) / (double)Mixer.SampleRate;
        // The pattern covers both names, so bass and drums alike are exact only on the first
        // eighth of a bar.
        var isExact = note.Start == 0 && part.Instrument is "bass" or ScorePart.Drums;
        if (!isExact)
            start += Wave.CountOf(0.004 * new Noise(seed).NextShare());
        if (part.Instrument is "reed" or "whistle" or "clarinet")
            length *= 0.93;

        foreach (var (i, pitch) in note.Pitches.Index())
        {
            var roll = part.Instrument == "pluck" ? Wave.CountOf(0.0054 * i) : 0;
            var instrument = part.IsDrums ? Instruments.Drums[pitch[0]] : Instruments.All[part.Instrument];
            var frequency = part.IsDrums ? 0 : Pitch.FrequencyOf(pitch);
            yield return (start + roll, instrument.Play(new Note(frequency, length, velocity, seed + i)));
        }
    }

    /// <summary>In a loop, notes that ring beyond the end continue at the start.</summary>
    private void AddRound(float[] sound, float[] line, int start)
    {
        Wave.Add(sound, line, start);
        if (score.Loops && start + sound.Length > line.Length)
            Wave.Add(sound.AsSpan(line.Length - start), line, 0);
    }

    /// <summary>A loop passes through the reverb twice, so that the tail of its end is heard at its start.</summary>
    private void AddRoom(float[] send, Stereo into)
    {
        var room = new Room();
        if (score.Loops)
            Array.ForEach(send, sample => room.Next(sample));
        for (var i = 0; i < send.Length; i++)
        {
            var (left, right) = room.Next(send[i]);
            into.Left[i] += left;
            into.Right[i] += right;
        }
    }

    private void AddShelf(float[] side)
    {
        var low = new LowPass(1800);
        // Feeds the filter the last 4800 samples first, so that it enters the start in the state
        // it has at the end; a loop must be at least that long.
        if (score.Loops)
            Array.ForEach(side[^4800..], sample => low.Next(sample));
        for (var i = 0; i < side.Length; i++)
            side[i] += 0.5f * (side[i] - (float)low.Next(side[i]));
    }
}
