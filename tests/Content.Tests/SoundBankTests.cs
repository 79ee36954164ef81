using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>What ships is loaded as the game does it, played, and listened to.</summary>
public sealed class SoundBankTests : ContentTest
{
    private const string Diner = "event:/music/venue_1/qmx_music_venue_1";

    private readonly SoundRecorder m_Recorder = new();

    public SoundBankTests()
    {
        var config = Open("bundle_base").Load<AudioConfig>("AudioConfig")!;
        foreach (var bank in config.AudioBanks)
        {
            var carrier = Open(bank.assetBundleName).Load<SceneObject>(bank.bankName)!;
            Host.Sounds.Load(carrier.GetComponent<AudioBankRef>()!.audioBankReference!);
        }

        Bundle Open(string name) => Host.Bundles.Find(name)
            ?? Host.Bundles.OpenNow(Path.Combine(AppContext.BaseDirectory, "content", name))!;
    }

    protected override HostOptions Options() =>
        new() { Assemblies = [typeof(GameScenes).Assembly], SoundRecorder = m_Recorder };

    [Theory]
    [InlineData("general_ui/tap_generic_positive_1", -21)]
    [InlineData("general_ui/coin_fly2", -22)]
    [InlineData("general_gameplay/deliver_drink", -21)]
    [InlineData("general_gameplay/customer_leave_unserved", -19)]
    [InlineData("level_outro_screen/star_3", -14)]
    public void An_effect_is_as_loud_as_the_list_says_and_answers_at_once(string path, double level)
    {
        var (left, _) = Record("event:/sfx/" + path, 1.5);
        // Takes differ by 1 dB.
        Assert.InRange(Loudness.OfHit(left), level - 1.5, level + 1.5);
        var first = Array.FindIndex(left, sample => Math.Abs(sample) > 0.05 * left.Max());
        Assert.InRange(first / (double)Mixer.SampleRate, 0, 0.02);
    }

    [Fact]
    public void The_diner_grows_louder_by_its_layers()
    {
        // Each value is the loudness with that many layers; together they are the whole piece.
        Assert.Equal([-22, -20.7, -20], new[] { 0, 1, 2 }.Select(layers =>
        {
            var (left, right) = Record(Diner, 12, ("Layers", layers));
            return Math.Round(Loudness.OfMusic(left, right), 1);
        }), (expected, actual) => Math.Abs(expected - actual) < 0.7);
    }

    private (float[] Left, float[] Right) Record(
        string path, double seconds, params (string Name, float Value)[] parameters)
    {
        var sound = Host.Sounds.Create(path)!;
        foreach (var (name, value) in parameters)
            sound.SetParameter(name, value);
        var start = m_Recorder.Samples.Length;
        sound.Start();
        Step((int)(seconds * Clock.FrameRate));
        sound.Stop(atOnce: true);
        Step();
        var heard = m_Recorder.Samples[start..].ToArray();
        return ([.. heard.Where((_, i) => i % 2 == 0)], [.. heard.Where((_, i) => i % 2 == 1)]);
    }
}
