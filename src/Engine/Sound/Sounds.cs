namespace Marrowick.Engine;

/// <summary>Plays the sounds of all loaded banks. Missing sounds are silent and cause no error.</summary>
public sealed class Sounds
{
    private readonly Clock m_Clock;
    private readonly SoundDecoder? m_Decoder;
    private readonly List<SoundBank> m_Banks = [];
    private readonly Dictionary<string, SoundEvent> m_Events = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, SoundHistory> m_Histories = [];
    private readonly List<SoundRun> m_Ended = [];

    /// <summary>Sounds whose positions must be followed, for events or because their source moves.</summary>
    private readonly List<SoundRun> m_Followed = [];

    /// <summary>Separate random generator, so that sounds do not affect the game's random numbers.</summary>
    private readonly RandomSource m_Random = new();

    /// <param name="decoder">Null decodes on the thread that pulls from the mixer.</param>
    internal Sounds(Clock clock, Mixer mixer, SoundDecoder? decoder) =>
        (m_Clock, Mixer, m_Decoder) = (clock, mixer, decoder);

    public SoundBus Effects { get; } = new();

    public SoundBus Music { get; } = new();

    public SoundBus Overlay { get; } = new();

    internal Mixer Mixer { get; }

    internal List<SoundListener> Listeners { get; } = [];

    /// <param name="decodesNow">
    /// Decodes short clips before the call returns; otherwise the shortest in the background, and others when played.
    /// </param>
    public void Load(SoundBank bank, bool decodesNow = false)
    {
        if (IsLoaded(bank.Name))
            return;
        m_Banks.Add(bank);
        ListEvents();
        var clips =
            from sound in bank.Events
            from layer in sound.Layers
            from take in layer.Takes
            where take.Clip != null && !take.Clip.IsStreamed
            select take.Clip;
        if (!decodesNow)
            m_Decoder?.DecodeSoon(clips.Where(static clip => clip.IsKept));
        else if (m_Decoder is not null)
            new List<SoundClip>(clips).ForEach(static clip => new HeldSound(clip, isServed: true).Prepare());
    }

    /// <summary>Sounds that are playing continue to their end.</summary>
    public void Unload(string bank)
    {
        if (m_Banks.RemoveAll(loaded => loaded.Name == bank) > 0)
            ListEvents();
    }

    public bool IsLoaded(string bank) => m_Banks.Exists(loaded => loaded.Name == bank);

    /// <summary>Returns null when no loaded bank has such an event.</summary>
    public SoundEvent? Find(string path) => m_Events.GetValueOrDefault(path);

    /// <summary>Creates a sound that is not started yet. Returns null when no loaded bank has such an event.</summary>
    /// <param name="group">The default is the event's own.</param>
    public SoundInstance? Create(string path, SoundGroup? group = null) =>
        Find(path) is { } sound ? Create(sound, group) : null;

    /// <summary>Creates a sound from an event that does not belong to a bank.</summary>
    public SoundInstance Create(SoundEvent sound, SoundGroup? group = null) => new(this, sound, group);

    /// <summary>Raises events for beats, markers and ended sounds.</summary>
    internal void TellNews()
    {
        Mixer.TakeEnded(m_Ended);
        // Copied, because listeners may start more sounds.
        foreach (var run in m_Followed.ToArray())
        {
            var position = PositionOf(run);
            if (run.Event.StartsAtMarkers)
                HistoryOf(run.Event).Position = position;
            run.TellPassed(position);
        }
        foreach (var run in m_Ended)
        {
            m_Followed.Remove(run);
            run.Instance.TellEnded(run);
        }
        m_Ended.Clear();
    }

    /// <summary>Updates the positions of all 3D sounds.</summary>
    internal void FollowSources()
    {
        foreach (var run in m_Followed)
            run.Instance.FollowSource();
    }

    internal SoundRun Start(SoundInstance instance, double position)
    {
        var sound = instance.Event;
        var history = HistoryOf(sound);
        SoundVoice[] voices = history.TryBegin(sound, m_Clock.RealTime) ? [.. ChooseVoices(instance, history)] : [];
        var speed = m_Random.Range(1 - sound.SpeedVariation, 1 + sound.SpeedVariation);
        var bus = instance.Group switch
        {
            SoundGroup.Music => Music,
            SoundGroup.Overlay => Overlay,
            _ => Effects,
        };
        var run = new SoundRun(instance, voices, bus, history.VolumeOf(sound), speed)
        {
            Position = position > 0 ? position : history.ChooseStart(sound, m_Random),
        };
        if (sound.Is3D || sound.HasTimeline)
            m_Followed.Add(run);
        m_Decoder?.Serve(run.Sources);
        Mixer.Add(run);
        return run;
    }

    internal void Move(SoundRun run, double position)
    {
        lock (Mixer.Gate)
            run.Position = position;
        m_Decoder?.Wake();
    }

    private double PositionOf(SoundRun run)
    {
        lock (Mixer.Gate)
            return run.PlayedUntil;
    }

    private IEnumerable<SoundVoice> ChooseVoices(SoundInstance instance, SoundHistory history)
    {
        var sound = instance.Event;
        for (var i = 0; i < sound.Layers.Count; i++)
        {
            var wanted = instance.FindWantedTake(sound.Layers[i]);
            var take = history.ChooseTake(sound, i, wanted, m_Random);
            if (take is not null && take.Clip != null)
                yield return new SoundVoice(sound, sound.Layers[i], take, take.Clip, isServed: m_Decoder is not null);
        }
    }

    private SoundHistory HistoryOf(SoundEvent sound)
    {
        var row = sound.Row.Length > 0 ? sound.Row : sound.Path;
        if (!m_Histories.TryGetValue(row, out var history))
            m_Histories.Add(row, history = new SoundHistory());
        return history;
    }

    private void ListEvents()
    {
        m_Events.Clear();
        foreach (var sound in m_Banks.SelectMany(bank => bank.Events))
            m_Events[sound.Path] = sound;
    }
}
