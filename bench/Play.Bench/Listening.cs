/*
 * Plays one game for each entry of s_Places, in parallel, and prints two Markdown tables once the
 * games are over. Each game has its own Listening, with its own recorder, run and counts; only the
 * queue of errors is shared. After each step, Listen credits the recorded samples to the scene on
 * top, while CountTheme counts the markers that the music sends. Visit disposes of the run, but
 * the sums stay readable for Measure.
 */
using System.Collections.Concurrent;
using Marrowick.Content;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Bench;

/// <summary>
/// Measures what a player hears: loudness and silence of each place, and how often each theme of the music comes when
/// he stays with one restaurant.
/// </summary>
internal sealed class Listening
{
    /// <summary>Seconds of each place whose loudness is measured.</summary>
    private const int MostHeard = 150;

    /// <summary>
    /// Seconds in town after each shift, in the report and in the shop. Shifts take three fifths of the time.
    /// </summary>
    private const int InTown = 45, InReport = 10, InShop = 15;

    /// <summary>Peak of a frame without sound.</summary>
    private const float Silence = 0.001f;

    private const string LanternWeek = "lantern week";

    private static readonly DateTimeOffset s_LanternWeek = new(2026, 6, 15, 9, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The names are more than labels: the constructor compares them with "van" and LanternWeek to
    /// choose trial and clock. An entry without a level plays a mini game instead of shifts.
    /// </summary>
    private static readonly (string Name, LevelPath? Level)[] s_Places =
    [
        ("diner", new(1, 2, 5)), ("pizzeria", new(2, 1, 4)), ("hotel", new(3, 1, 3)), ("bakery", new(11, 1, 3)),
        ("van", new(10, 1, 1)), (LanternWeek, new(1, 3, 6)), ("harbour games", null),
    ];

    private readonly SoundRecorder m_Ear = new();
    private readonly SortedDictionary<string, Heard> m_Heard = [];
    private readonly SortedDictionary<string, int> m_Themes = [];
    private readonly GameRun m_Run;
    private readonly string m_Name;
    /// <summary>
    /// Seconds heard since Play reset it in town; both the limit of the loop and the divisor of the
    /// hourly rates.
    /// </summary>
    private double m_Seconds;
    /// <summary>
    /// Length of the silence still going on, carried from frame to frame and also from scene to
    /// scene.
    /// </summary>
    private double m_Silent;

    private Listening(string name, LevelPath? level)
    {
        m_Name = name;
        var options = new RunOptions
        {
            Recorder = m_Ear, Player = level is { } path ? Goals.PlayerFor(path) : "2-1-4",
            Trial = level is null ? "arcade" : name == "van" ? name : null,
        };
        m_Run = new GameRun(name == LanternWeek ? options with { Time = new DrivenTime(s_LanternWeek) } : options);
        m_Run.Stepped += Listen;
    }

    /// <returns>False if an error was logged.</returns>
    public static bool Measure(int minutes)
    {
        var errors = new ConcurrentQueue<string>();
        // AsOrdered keeps the rows in the order of s_Places, whichever game ends first.
        var all = s_Places.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.FullyBuffered)
            .Select(place => Visit(place.Name, place.Level, minutes, errors)).OfType<Listening>().ToArray();

        Console.WriteLine(
            "Goals: shifts from -17 to -19 LUFS, all else within 4 dB of the town, and no silence over 2 s.");
        Console.WriteLine("| game | place | LUFS | longest silence in s | minutes |");
        Console.WriteLine("|---|---|---|---|---|");
        foreach (var visit in all)
        {
            // Scenes heard for five seconds or less are only passed through and get no row.
            foreach (var (place, heard) in visit.m_Heard.Where(static heard => heard.Value.Seconds > 5))
            {
                Console.WriteLine(
                    $"| {visit.m_Name} | {place} | {heard.Level:0.0} | {heard.Silence:0.0} | {heard.Seconds / 60:0} |");
            }
        }
        Console.WriteLine("Goal: no theme more than 25 times an hour.");
        Console.WriteLine("| game | theme | times an hour |");
        Console.WriteLine("|---|---|---|");
        foreach (var visit in all)
        {
            // Scales the count to an hour: 10 times in 1800 seconds gives 20.
            foreach (var (theme, count) in visit.m_Themes)
                Console.WriteLine($"| {visit.m_Name} | {theme} | {count * 3600 / visit.m_Seconds:0} |");
        }
        foreach (var error in errors.Take(10))
            Console.Error.WriteLine(error);
        return errors.IsEmpty;
    }

    /// <summary>
    /// A game that gets stuck is still returned, so what it heard until then appears in the tables,
    /// while the queued error makes Measure return false.
    /// </summary>
    private static Listening? Visit(string name, LevelPath? level, int minutes, ConcurrentQueue<string> errors)
    {
        // Subscribed before the game is created, so that errors logged during its creation can be
        // noted too.
        Log.OpenBook().Written += (weight, text) =>
        {
            if (weight == LogLevel.Error)
                errors.Enqueue($"{name}: {text}");
        };
        var visit = new Listening(name, level);
        using (visit.m_Run)
        {
            try
            {
                visit.Play(level, minutes);
            }
            catch (StuckException fault)
            {
                errors.Enqueue($"{name}: {fault.Message}");
            }
        }
        return visit;
    }

    private void Play(LevelPath? level, int minutes)
    {
        m_Run.Start();
        m_Run.Wait(30);
        m_Run.Tap("Play");
        m_Run.AwaitScene("Map");
        GameEventManager.AddObserver<MusicTimelineMarkerEvent>(CountTheme);
        // Starts together with the counting of themes, so that the time before the town does not
        // lower the rates. The sums in m_Heard do keep that time.
        m_Seconds = 0;
        if (level is not { } path)
        {
            PlayGame();
            return;
        }
        // Checked only between rounds, so the last round is played to its end and the total may
        // exceed the minutes asked for.
        while (m_Seconds < 60 * minutes)
        {
            m_Run.Wait(InTown);
            m_Run.EnterLevel(path);
            ShiftPlayer.For(m_Run, Pace.Average).PlayShift();
            m_Run.Wait(InReport);
            m_Run.GoThroughOutro(InShop);
            ReturnToTown();
        }
    }

    /// <summary>Closes what opens by itself, and lets the energy regenerate.</summary>
    private void ReturnToTown()
    {
        m_Run.Settle();
        // Escape may open or close something in turn, so the run settles again before each look at
        // the top scene.
        for (; m_Run.TopScene != "Map"; m_Run.Settle())
            m_Run.Press(Key.Escape);
        // Markers sent during the skipped ten minutes would count as heard, so the observer is
        // away until one step after them.
        GameEventManager.RemoveObserver<MusicTimelineMarkerEvent>(CountTheme);
        m_Run.Skip(TimeSpan.FromMinutes(10).TotalSeconds);
        m_Run.Step();
        GameEventManager.AddObserver<MusicTimelineMarkerEvent>(CountTheme);
    }

    private void PlayGame()
    {
        // The list has to be filled before its first entry is read below.
        m_Run.Until(static () => MiniGamesUtil.AllMiniGamesList.Count > 0, what: "the games");
        MiniGameplayManager.LoadMinigame(MiniGamesUtil.AllMiniGamesList[0], null);
        m_Run.Until(static () => MiniGameplayManager.IsPlaying, 30, "the game");
        m_Run.Wait(20);
    }

    private void Listen()
    {
        var samples = m_Ear.Samples;
        // Samples of the channels are interleaved, hence the division by their number before that
        // by the rate.
        var seconds = samples.Length / (double)Mixer.Channels / Mixer.SampleRate;
        var peak = 0f;
        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        // One sample at or above the threshold, on either channel, ends the silence. Fifty quiet
        // frames of 0.02 seconds add up to 1 second.
        m_Silent = peak < Silence ? m_Silent + seconds : 0;
        m_Seconds += seconds;
        if (m_Run.TopScene is { } place)
        {
            if (!m_Heard.TryGetValue(place, out var heard))
                m_Heard.Add(place, heard = new Heard());
            heard.Take(samples, seconds, m_Silent);
        }
        // Without this, the next step would count the same samples again.
        m_Ear.Clear();
    }

    /// <summary>
    /// Counts a marker only if music is playing and its state is neither of the two excluded ones.
    /// </summary>
    private void CountTheme(GameEvent news)
    {
        var music = MusicManager.Instance;
        if (news is not MusicTimelineMarkerEvent { musicMarker: var theme }
            || music.CurrentMusicEvent is not { } playing
            || music.CurrentMusicState is MusicManager.MusicState.MapMellow or MusicManager.MusicState.MapGlobalStore)
            return;
        var sound = m_Run.Host.Sounds.Find(playing.EventName)!;
        // The tune may rest in this round.
        var round = (int)(playing.GetTimelinePosition() / 1000.0 / sound.Length);
        // A layer with 2 rounds and 1 resting round rests in round 2, as 2 % 3 is not below 2. One
        // resting layer is enough to skip the marker; layers with 0 rounds are ignored, which also
        // avoids a division by zero.
        if (sound.Layers.Exists(
            layer => layer.Rounds > 0 && round % (layer.Rounds + layer.RestingRounds) >= layer.Rounds))
            return;
        var name = $"{playing.EventName.Split('/')[^1]}, {theme}";
        m_Themes[name] = m_Themes.GetValueOrDefault(name) + 1;
    }

    /// <summary>What was heard in one place.</summary>
    private sealed class Heard
    {
        private readonly List<float> m_Left = [], m_Right = [];

        public double Seconds { get; private set; }

        /// <summary>Longest silence in seconds.</summary>
        public double Silence { get; private set; }

        /// <summary>
        /// Computed anew from copies of both lists at each read, so read it once, after the game.
        /// </summary>
        public double Level => Loudness.OfMusic([.. m_Left], [.. m_Right]);

        public void Take(ReadOnlySpan<float> samples, double seconds, double silent)
        {
            Seconds += seconds;
            Silence = Math.Max(Silence, silent);
            // Time and silence go on counting beyond the limit; only the samples stop, which
            // bounds memory and the work for Level.
            if (Seconds > MostHeard)
                return;
            // Takes the first two samples of each group as left and right.
            for (var i = 0; i < samples.Length; i += Mixer.Channels)
            {
                m_Left.Add(samples[i]);
                m_Right.Add(samples[i + 1]);
            }
        }
    }
}
