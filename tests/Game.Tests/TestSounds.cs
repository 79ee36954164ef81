/*
 * Describes an audio set-up in s_Config and brings it to the tests in two stages. AddTo runs while
 * the content is written and stores the config, the banks and an object that carries each bank.
 * With an engine running, LoadConfig opens the bundles and steps until the config is there, and
 * Load then puts banks with silent clips in place of the shipped ones. A test that needs music to
 * play calls Load, which calls LoadConfig itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Small set of banks, music states and sounds for tests.</summary>
internal static class TestSounds
{
    public const string Town = "event:/music/town";
    public const string Landing = "event:/music/landing";
    public const string Diner = "event:/music/diner";
    public const string Win = "event:/music/win";
    public const string Harp = "event:/music/harp";

    /// <summary>
    /// Holds regular entries beside special cases. Organ and Tuba name a bundle that AddTo does not
    /// write; Organ has Harp as its fallback and Tuba has none. Landing leads on to Town, Diner
    /// belongs to venue 1, and PimsySong names an event that no music map lists.
    /// </summary>
    private static readonly AudioConfig s_Config = new()
    {
        AudioBanks =
        [
            Bank("MasterBank", BankPriority.REQUIRED), Bank("Music", BankPriority.CRITICAL), Bank("Harp"),
            Bank("Piano", fallback: "Harp"), Bank("Organ", bundle: "bundle_missing", fallback: "Harp"),
            Bank("Tuba", bundle: "bundle_missing"), Bank("Empty"),
        ],
        MusicToBankMaps =
        [
            Music(Town), Music(Landing) with { nextMusicEventPath = Town },
            Music(Diner) with { venueId = 1 }, Music(Win),
            Music(Harp) with { musicBankName = "Harp" },
        ],
        MusicStates =
        [
            State(MusicManager.MusicState.LandingScreenIntro, Landing),
            State(MusicManager.MusicState.Map, Town),
            State(MusicManager.MusicState.MapMellow, Town),
            State(MusicManager.MusicState.VenueGameplay1, ""),
            State(MusicManager.MusicState.VenueGameplay2, ""),
            State(MusicManager.MusicState.VenueGameplay3, ""),
            State(MusicManager.MusicState.VenueGameplay2x, ""),
            State(MusicManager.MusicState.VenuePaused, ""),
            State(MusicManager.MusicState.VenueOutroWin, Win),
            State(MusicManager.MusicState.Valentines, Harp),
            State(MusicManager.MusicState.PimsySong, "event:/music/nowhere"),
        ],
    };

    public static void AddTo(ContentWriter content)
    {
        // Lists the bundles counted as shipped; bundle_missing is left out here too.
        content.BuiltIn.Add(AssetRequirementNames.kShipped, new AssetRequirementSet
        {
            assetSpecs = [BundleManifest.BundleName, "bundle_base", "bundle_audio"],
        });
        content.Bundle("bundle_base").Add("AudioConfig", s_Config);
        var bundle = content.Bundle("bundle_audio");
        var harp = new SoundEvent { Path = Harp };
        // Skips Organ and Tuba, whose bundle is another one, so their banks are in the config but
        // not in the content.
        foreach (var info in s_Config.AudioBanks.Where(info => info.assetBundleName == "bundle_audio"))
        {
            var carrier = SceneObject.Draft(info.bankName);
            // Empty gets a carrier without an AudioBankRef, so its object can be loaded but leads
            // to no bank. Of the others, only Harp has an event in its bank.
            if (info.bankName != "Empty")
                carrier.AddComponent<AudioBankRef>().audioBankReference = bundle.Add(
                    info.bankName, new SoundBank { Events = info.bankName == "Harp" ? [harp] : [] });
            // The carrier goes under the same name as the bank added just above; the two differ in
            // type.
            bundle.Add(info.bankName, carrier);
        }
    }

    public static void LoadConfig()
    {
        OpenBundles();
        // The limit of 30 frames keeps a config that does not arrive from hanging the test. The
        // method then returns without an error.
        for (var frame = 0; frame < 30 && !AudioConfigManager.Instance.IsConfigLoaded(); frame++)
            Runtime.Host.Step();
    }

    /// <summary>
    /// Steps no frames, so it does not wait for anything that loading the manifest leaves to later
    /// frames; LoadConfig does that waiting.
    /// </summary>
    public static void OpenBundles()
    {
        var bundles = DLCController.Instance;
        bundles.Setup();
        bundles.SetAssetUrl("APP_DATA_PATH", "");
        bundles.ManifestLoader.Load();
    }

    /// <summary>Replaces the shipped banks: endless silence as music, except after a win, and these sounds.</summary>
    public static void Load(params IEnumerable<string> sounds)
    {
        LoadConfig();
        // One second of zeros: SampleRate times Channels samples.
        var second = new float[Mixer.SampleRate * Mixer.Channels];
        var silence = new SoundClip(second, loopStart: 0);
        // Comes after LoadConfig so that these banks replace those of the content. The given
        // sounds go into MasterBank as loops, and calling Load without arguments leaves that bank
        // without events.
        Runtime.Sounds.Load(new SoundBank { Name = "MasterBank", Events = [.. sounds.Select(Loop)] });
        Runtime.Sounds.Load(new SoundBank
        {
            Name = "Music",
            Events =
            [
                Loop(Town), Loop(Landing), Loop(Diner),
                new() { Path = Win, Layers = [new SoundLayer(new SoundClip(second))] },
            ],
        });

        // Looping events share one clip that starts over at sample 0. Win uses the same samples
        // without a loop start, so it ends after a second.
        SoundEvent Loop(string path) => new() { Path = path, Layers = [new SoundLayer(silence)] };
    }

    /// <summary>
    /// The defaults describe a bank in bundle_audio without priority or fallback, so the entries
    /// above name only what differs.
    /// </summary>
    private static BankInfo Bank(
        string name, BankPriority priority = BankPriority.NONE, string bundle = "bundle_audio", string fallback = "") =>
        new() { bankName = name, assetBundleName = bundle, priority = priority, fallbackBankName = fallback };

    /// <summary>
    /// Entries that need another bank, a venue or a following event change this result using
    /// "with".
    /// </summary>
    private static MusicToBankMap Music(string path) =>
        new() { musicEventPath = path, musicBankName = "Music", fallbackMusicEventPath = "", nextMusicEventPath = "" };

    private static MusicStateInfo State(MusicManager.MusicState state, string path) =>
        new() { musicState = state, musicEventPath = path };
}
