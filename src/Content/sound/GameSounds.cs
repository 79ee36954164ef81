using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>All that is heard: recorded, and sorted into the banks that the game loads.</summary>
internal sealed class GameSounds
{
    private const string Town = "event:/music/map/town";
    private const string Landing = "event:/music/map/landing";
    private const string Diner = "event:/music/venue_1/qmx_music_venue_1";
    private const string Win = "event:/music/venue_1/win";
    private const string Lose = "event:/music/venue_1/lose";

    private const string Master = "MasterBank";
    private const string Music = "Music";

    /// <summary>How much faster, and higher, the diner plays at the end of a shift: a whole tone.</summary>
    private const float Hurry = 1.1225f;

    private static readonly BankInfo[] s_Banks =
    [
        Bank("MasterBank.strings", "bundle_audio_master", BankPriority.REQUIRED),
        Bank(Master, "bundle_audio_master", BankPriority.REQUIRED),
        Bank(Music, "bundle_audio_music", BankPriority.CRITICAL),
        Bank("SFX_Common_Map", "bundle_audio_map"),
        Bank("SFX_Common_Venue", "bundle_audio_venue"),
        Bank("Audio_Venue_1", "bundle_audio_venue_1"),
        Bank("Customer_VO", "bundle_audio_customers"),
    ];

    /// <summary>Which bank has the effects of a folder; the master bank has all others.</summary>
    private static readonly Dictionary<string, string> s_Folders = new()
    {
        ["map"] = "SFX_Common_Map",
        ["general_gameplay"] = "SFX_Common_Venue",
        ["level_outro_screen"] = "SFX_Common_Venue",
        ["archetype_diner"] = "Audio_Venue_1",
    };

    /// <summary>An empty path is the music of the venue.</summary>
    private static readonly MusicStateInfo[] s_States =
    [
        State(MusicManager.MusicState.LandingScreenIntro, Landing),
        State(MusicManager.MusicState.Map, Town, ("Tune", 1)),
        State(MusicManager.MusicState.MapMellow, Town, ("Tune", 0)),
        State(MusicManager.MusicState.MapGlobalStore, Town, ("Tune", 0)),
        State(MusicManager.MusicState.VenuePreGame, "", ("Layers", 0), ("Speed", 0), ("Volume", -4)),
        State(MusicManager.MusicState.VenueGameplayIntro, "", ("Layers", 0), ("Speed", 0), ("Volume", 0)),
        State(MusicManager.MusicState.VenueGameplay1, "", ("Layers", 0)),
        State(MusicManager.MusicState.VenueGameplay2, "", ("Layers", 1)),
        State(MusicManager.MusicState.VenueGameplay3, "", ("Layers", 2)),
        State(MusicManager.MusicState.VenueGameplay2x, "", ("Speed", 1)),
        State(MusicManager.MusicState.VenuePaused, "", ("Volume", -12)),
        State(MusicManager.MusicState.VenueUnPaused, "", ("Volume", 0)),
        State(MusicManager.MusicState.VenueOutroWin, Win),
        State(MusicManager.MusicState.VenueOutroLose, Lose),
    ];

    private readonly Dictionary<string, SoundBank> m_Banks = s_Banks.ToDictionary(info => info.bankName, _ => new SoundBank());
    private readonly ContentWriter m_Content;
    private readonly Studio m_Studio;
    private readonly string m_Folder;

    /// <param name="folder">The one of this project.</param>
    public GameSounds(string folder, string cacheFolder, ContentWriter content)
    {
        m_Folder = Path.Combine(folder, "sound");
        m_Studio = new Studio(m_Folder, cacheFolder);
        m_Content = content;
    }

    public void Add()
    {
        AddMusic();
        AddEffects();
        m_Studio.Tidy();
        foreach (var info in s_Banks)
        {
            var bundle = m_Content.Bundle(info.assetBundleName);
            var carrier = SceneObject.Draft(info.bankName);
            carrier.AddComponent<AudioBankRef>().audioBankReference = bundle.Add(info.bankName, m_Banks[info.bankName]);
            bundle.Add(info.bankName, carrier);
        }
        m_Content.Bundle("bundle_base").Add("AudioConfig", new AudioConfig
        {
            AudioBanks = s_Banks,
            MusicStates = s_States,
            MusicToBankMaps = [.. m_Banks[Music].Events.Select(music => new MusicToBankMap
            {
                musicEventPath = music.Path, musicBankName = Music, fallbackMusicEventPath = "",
                venueId = music.Path == Diner ? 1 : 0,
            })],
        });
    }

    private void AddMusic()
    {
        var scores = Directory.GetFiles(Path.Combine(m_Folder, "scores")).Select(Score.Load).ToArray();
        var clips = scores.AsParallel().AsOrdered().Select(m_Studio.Record).ToArray();
        var pieces = scores.Zip(clips).ToDictionary(pair => pair.First.Name, pair => Name(pair.First, pair.Second));

        SoundLayer Layer(string piece, string layer, params List<SoundResponse> responses) =>
            new(pieces[piece][layer]) { Responses = responses };

        var landing = new SoundEvent { Path = Landing, Layers = [Layer("landing", "")] };
        var start = scores.First(score => score.Name == "landing").Length;
        foreach (var clip in pieces["town"].Values)
            landing.Layers.Add(new SoundLayer(clip) { Delay = start });

        SoundEvent[] music =
        [
            landing,
            new()
            {
                Path = Town,
                Parameters = [new() { Name = "Tune", Value = 1, Glide = 2 }],
                Layers = [Layer("town", "bed"), Layer("town", "tune", SoundResponse.ToPresence("Tune", 0, 1))],
            },
            new()
            {
                Path = Diner,
                Parameters =
                [
                    new() { Name = "Layers", Glide = 1.5f }, new() { Name = "Speed", Glide = 0.4f },
                    new() { Name = "Volume", Glide = 0.3f },
                ],
                Responses = [SoundResponse.ToSpeed("Speed", Hurry), SoundResponse.ToVolume("Volume")],
                Layers =
                [
                    Layer("diner", "base"), Layer("diner", "bustle", SoundResponse.ToPresence("Layers", 0, 1)),
                    Layer("diner", "rush", SoundResponse.ToPresence("Layers", 1, 2)),
                ],
            },
            new() { Path = Win, Layers = [Layer("win", "")] },
            new() { Path = Lose, Layers = [Layer("lose", "")] },
        ];
        foreach (var piece in music)
        {
            piece.Group = SoundGroup.Music;
            m_Banks[Music].Events.Add(piece);
        }
    }

    /// <summary>The clips of a piece, by their layers.</summary>
    private Dictionary<string, SoundClip> Name(Score score, SoundClip[] clips)
    {
        var bundle = m_Content.Bundle("bundle_audio_music");
        return score.Layers.Zip(clips).ToDictionary(
            pair => pair.First, pair => bundle.Add($"{score.Name}-{pair.First}".TrimEnd('-'), pair.Second));
    }

    private void AddEffects()
    {
        var effects = Effect.Load(Path.Combine(m_Folder, "effects.txt"));
        var clips = effects.AsParallel().AsOrdered().Select(m_Studio.Record).ToArray();
        foreach (var (effect, takes) in effects.Zip(clips))
        {
            var banks = effect.Events.Select(BankOf).Distinct().ToArray();
            // What several banks play lies in the one that is always there.
            var home = s_Banks.First(info => info.bankName == (banks.Length > 1 ? Master : banks[0])).assetBundleName;
            foreach (var (i, clip) in takes.Index())
                m_Content.Bundle(home).Add($"{effect.Name}-{i + 1}", clip);
            foreach (var path in effect.Events)
                m_Banks[BankOf(path)].Events.Add(MakeEvent(effect, takes, path));
        }
    }

    private static SoundEvent MakeEvent(Effect effect, SoundClip[] takes, string path)
    {
        var refusal = (float)effect.Option("again");
        return new SoundEvent
        {
            Path = path,
            Layers = [new SoundLayer { Takes = [.. takes.Index().Select(take => new SoundTake
            {
                Clip = take.Item,
                // A little softer, a little louder: no take wears out.
                Volume = effect.Climbs || takes.Length == 1 ? 0 : (take.Index + 1) % 3 - 1,
            })] }],
            RowClimbs = effect.Climbs,
            RowTime = effect.Climbs ? 0.6f : refusal < 0 ? 2 : 0,
            RowVolume = effect.Climbs ? -3 : refusal,
            MusicVolume = (float)effect.Option("music"),
        };
    }

    private static string BankOf(string path) => s_Folders.GetValueOrDefault(path.Split('/')[2], Master);

    private static BankInfo Bank(string name, string bundle, BankPriority priority = BankPriority.NONE) =>
        new() { bankName = name, assetBundleName = bundle, priority = priority, fallbackBankName = "" };

    private static MusicStateInfo State(
        MusicManager.MusicState state, string path, params (string Name, float Value)[] parameters) => new()
    {
        musicStateName = state.ToString(),
        musicState = state,
        musicEventPath = path,
        parameters = Array.ConvertAll(parameters, one => new EventParameter { name = one.Name, value = one.Value }),
    };
}
