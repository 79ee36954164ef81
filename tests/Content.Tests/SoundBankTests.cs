/*
 * Plays the game's sounds through a host that records what it mixes, and measures the samples for
 * loudness, delay and clicks. The constructor loads the configured banks before a test body runs,
 * so events can then be created by path. Record plays one event by itself and returns its two
 * channels, while Pass runs the host for a while with whatever is already playing and returns
 * where that stretch lies. Both note the recorder's length beforehand, because one recorder
 * collects the sound of a whole test and earlier samples stay in it.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.InteropServices;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Loads the shipped sounds as the game does, and analyses them.</summary>
public sealed class SoundBankTests : ContentTest
{
    private const string Diner = "event:/music/venue_1/qmx_music_venue_1";

    /// <summary>Seconds; otherwise music would begin with any of its themes.</summary>
    private const double Start = 0.001;

    /// <summary>
    /// Field initializers run before the base constructor, so the recorder exists even if the base
    /// class asks for Options while it is being constructed.
    /// </summary>
    private readonly SoundRecorder m_Recorder = new();

    public SoundBankTests()
    {
        // The configuration names a bundle and a carrier object for each bank. The bank itself
        // hangs on the carrier's AudioBankRef component, so the carrier has to be loaded first.
        var config = Open("bundle_base").Load<AudioConfig>("AudioConfig")!;
        foreach (var bank in config.AudioBanks)
        {
            var carrier = Open(bank.assetBundleName).Load<SceneObject>(bank.bankName)!;
            Host.Sounds.Load(carrier.GetComponent<AudioBankRef>()!.audioBankReference!);
        }

        // Looks among the open bundles first, so a bundle that is already open, for instance
        // because it holds several banks, is not opened again.
        Bundle Open(string name) => Host.Bundles.Find(name) ?? Host.Bundles.OpenNow(FindFile(name))!;

        // Some banks do not ship with the game: the server has them.
        static string FindFile(string name)
        {
            var content = Path.Combine(AppContext.BaseDirectory, "content");
            var shipped = Path.Combine(content, name);
            return File.Exists(shipped) ? shipped : Path.Combine(content, "server", "assets", name);
        }
    }

    protected override HostOptions Options() =>
        new() { Assemblies = [typeof(GameScenes).Assembly], SoundRecorder = m_Recorder };

    [Theory]
    [InlineData("general_ui/tap_generic_positive_1", -21)]
    [InlineData("general_ui/coin_fly2", -22)]
    [InlineData("general_gameplay/deliver_drink", -23)]
    [InlineData("general_gameplay/customer_leave_unserved", -21)]
    [InlineData("level_outro_screen/star_3", -14)]
    public void An_effect_is_as_loud_as_the_list_says_and_answers_at_once(string path, double level)
    {
        var (left, _) = Record("event:/sfx/" + path, 1.5);
        // Takes differ by 1 dB.
        Assert.InRange(Loudness.OfHit(left), level - 1.5, level + 1.5);
        // The first sample above 5 % of the peak counts as the start of the sound. In a silent
        // recording FindIndex gives -1, which makes the delay negative and fails the range check
        // below.
        var first = Array.FindIndex(left, sample => Math.Abs(sample) > 0.05 * left.Max());
        Assert.InRange(first / (double)Mixer.SampleRate, 0, 0.02);
    }

    [Fact]
    public void Whatever_the_game_plays_by_its_full_name_is_in_a_bank()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameScenes).Assembly.Location));
        var metadata = file.GetMetadataReader();
        // Takes the string literals out of the compiled game. Those ending in a slash or
        // underscore are only beginnings of names, completed at run time, so they can't be looked
        // up. The prefix test comes first, which also ensures that text[^1] has a character to
        // read.
        var silent =
            from text in ReadStrings(metadata)
            where text.StartsWith("event:/sfx/", StringComparison.Ordinal) && text[^1] is not ('/' or '_')
            where Host.Sounds.Find(text) is null
            orderby text
            select text;
        Assert.Empty(silent);

        static IEnumerable<string> ReadStrings(MetadataReader metadata)
        {
            // Offset 0 of the heap of literals holds the empty entry, so reading begins at 1.
            // After the last literal GetNextHandle returns a nil handle, which ends the loop.
            for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = metadata.GetNextHandle(at))
                yield return metadata.GetUserString(at);
        }
    }

    [Fact]
    public void The_diner_grows_louder_by_its_layers()
    {
        // Loudness with 0, 1 and 2 additional layers; together they are the whole piece.
        Assert.Equal([-21.3, -20, -19.3], new[] { 0, 1, 2 }.Select(layers =>
        {
            var (left, right) = Record(Diner, 12, ("Layers", layers));
            return Math.Round(Loudness.OfMusic(left, right), 1);
        }), (expected, actual) => Math.Abs(expected - actual) < 0.7);
    }

    [Fact]
    public void A_shift_written_to_a_file_has_its_length_and_levels_fades_and_never_clicks()
    {
        var diner = Play(Diner);
        diner.Position = Start;
        diner.SetParameter("Layers", 2);
        var calm = Pass(4);
        var busy = Pass(9.6, "tap_effect_positive", "pickup_drink", "deliver_drink", "customer_arrive_queue_group",
            "deliver_order", "drop_coin_reward_1", "drop_coin_reward_2", "customer_leave_happy_coins");
        // Faster, and across the loop point.
        diner.SetParameter("Speed", 1);
        diner.Position = 127;
        var hasty = Pass(4);
        diner.SetParameter("Volume", -12);
        // Not measured, so that the change of volume stays out of the level of the paused part. It
        // is still in the file, and so is searched for clicks.
        Pass(0.4);
        var paused = Pass(4);
        diner.Stop();
        // Measured directly after the stop, while the sound is still dying away. The next 0.4 s
        // are left unmeasured, and only then is silence expected.
        var fading = Pass(0.2);
        Pass(0.4);
        var silent = Pass(1);
        var path = Path.Combine(Directory.CreateDirectory(Host.Folders.Persistent).FullName, "shift.wav");
        m_Recorder.Save(path);

        var sides = ReadWave(path);
        // The eight passes add up to 4 + 9.6 + 4 + 0.4 + 4 + 0.2 + 0.4 + 1 = 23.6 s. A match also
        // shows that the ranges from Pass, counted in the recorder, fit the samples of the file.
        Assert.All(sides, side => Assert.Equal(23.6 * Mixer.SampleRate, side.Length));
        // The paused part lies 12 dB below the calm one, -19.3 - 12 = -31.3, as the volume
        // parameter asks.
        Assert.Equal([-19.3, -18, -19.5, -31.3], new[] { calm, busy, hasty, paused }.Select(LevelIn), IsNear);
        Assert.InRange(LoudestIn(fading), -36, -29);
        Assert.InRange(LoudestIn(silent), -200, -90);
        Assert.Empty(sides.SelectMany(FindClicks));

        double LevelIn(Range part) => Loudness.OfMusic(Array.ConvertAll(sides, side => side[part]));

        double LoudestIn(Range part) => Loudness.OfHit(Array.ConvertAll(sides, side => side[part]));

        static bool IsNear(double expected, double actual) => Math.Abs(expected - actual) < 1;
    }

    /// <summary>
    /// Plays for some time with an effect every 0.4 s. Returns the range of samples that were played.
    /// </summary>
    private Range Pass(double seconds, params string[] effects)
    {
        // The recorder interleaves its channels. Dividing by their number gives positions that fit
        // one channel, as ReadWave returns it.
        var start = m_Recorder.Samples.Length / Mixer.Channels;
        // Rounded, since a product that lands a hair above a whole number would run one frame too
        // many and spoil the exact length of the recording.
        for (var frame = 0; frame < Math.Round(seconds * Clock.FrameRate); frame++)
        {
            // Twelve frames are 0.4 s at 30 frames a second. In 9.6 s, 288 frames start 24
            // effects, so a list of eight is heard three times; frame 96 gives 96 / 12 % 8 = 0 and
            // begins it anew.
            if (effects.Length > 0 && frame % 12 == 0)
                Play("event:/sfx/general_gameplay/" + effects[frame / 12 % effects.Length]);
            Step();
        }
        return start..(m_Recorder.Samples.Length / Mixer.Channels);
    }

    /// <summary>Left and right channel of a 16-bit file.</summary>
    private static float[][] ReadWave(string path)
    {
        const int Head = 44;
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(path).AsSpan(Head)).ToArray();
        // Groups come in the order in which their keys first appear, so the left side, index 0, is
        // first. Dividing by 32768 maps the lowest 16-bit value to -1.
        return [.. samples.Index().GroupBy(
            sample => sample.Index % Mixer.Channels, sample => sample.Item / 32768f, (_, side) => side.ToArray())];
    }

    /// <summary>
    /// Positions in seconds where the signal jumps much more than anywhere near. A plucked string jumps too, but
    /// repeatedly.
    /// </summary>
    private static IEnumerable<double> FindClicks(float[] side)
    {
        // Ten milliseconds in samples. The search leaves out this much at both ends so that the
        // widest window stays inside the array, and a side shorter than two such stretches makes
        // Range throw.
        const int Far = Mixer.SampleRate / 100;
        var steps = side.Zip(side.Skip(1), (one, next) => Math.Abs(next - one)).ToArray();
        return
            from i in Enumerable.Range(Far, steps.Length - 2 * Far)
            where steps[i] > 0.004 && StandsOut(i, Far / 10) && StandsOut(i, Far)
            select i / (double)Mixer.SampleRate;

        // The window begins at i - reach, so its element number reach is the step itself and is
        // left out. A step of 0.01 stands out among steps of up to 0.004, but not with one of
        // 0.006 nearby, since 2 * 0.006 is more.
        bool StandsOut(int i, int reach) =>
            steps[i] > 2 * steps[(i - reach)..(i + reach + 1)].Where((_, j) => j != reach).Max();
    }

    private SoundInstance Play(string path)
    {
        var sound = Host.Sounds.Create(path)!;
        sound.Start();
        return sound;
    }

    private (float[] Left, float[] Right) Record(
        string path, double seconds, params (string Name, float Value)[] parameters)
    {
        var sound = Host.Sounds.Create(path)!;
        foreach (var (name, value) in parameters)
            sound.SetParameter(name, value);
        if (sound.Event.StartsAtMarkers)
            sound.Position = Start;
        // A raw index into the interleaved samples, unlike the one in Pass, because the channels
        // are only separated below.
        var start = m_Recorder.Samples.Length;
        sound.Start();
        Step((int)(seconds * Clock.FrameRate));
        sound.Stop(atOnce: true);
        Step();
        // Runs to the end of the recording, and so includes the frame stepped after the stop. Even
        // indices are the left channel and odd ones the right.
        var heard = m_Recorder.Samples[start..].ToArray();
        return ([.. heard.Where((_, i) => i % 2 == 0)], [.. heard.Where((_, i) => i % 2 == 1)]);
    }
}
