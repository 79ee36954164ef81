using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>All that is heard: recorded, and sorted into the banks that the game loads.</summary>
internal sealed partial class GameSounds
{
    private const string Master = "MasterBank";
    private const string Music = "Music";

    /// <summary>Milliseconds, less than a frame: three guests who leave together are not three times as loud.</summary>
    private const double SameMoment = 20;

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

    private readonly Dictionary<string, SoundBank> m_Banks =
        s_Banks.ToDictionary(info => info.bankName, _ => new SoundBank());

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
                nextMusicEventPath = music.Path == Landing ? Town : "",
                venueId = music.Path == Diner ? 1 : 0,
            })],
        });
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
            Row = effect.Name,
            Spacing = (float)effect.Option("apart", effect.Climbs || effect.Loops ? 0 : SameMoment) / 1000,
            RowClimbs = effect.Climbs,
            RowTime = effect.Climbs ? 0.6f : refusal < 0 ? 2 : 0,
            RowVolume = effect.Climbs ? -3 : refusal,
            MusicVolume = (float)effect.Option("music"),
        };
    }

    private static string BankOf(string path) => s_Folders.GetValueOrDefault(path.Split('/')[2], Master);

    private static BankInfo Bank(string name, string bundle, BankPriority priority = BankPriority.NONE) =>
        new() { bankName = name, assetBundleName = bundle, priority = priority, fallbackBankName = "" };
}
