namespace Marrowick.Game;

/// <summary>Queries about the <see cref="AudioConfig"/>. Results are empty until it has loaded.</summary>
public sealed class AudioConfigManager : ASingleton<AudioConfigManager>
{
    private const string DefaultVenueMusic = "event:/music/venue_1/qmx_music_venue_1";

    private static readonly AssetPath s_AudioConfigAssetPath = new("bundle_base", "AudioConfig");

    private AudioConfig m_AudioConfig = new();
    private bool m_IsLoading;
    private bool m_IsLoaded;

    public AudioConfigManager() => LoadConfig();

    public event Action? OnAudioConfigLoaded;

    /// <summary>Starts loading the configuration if necessary.</summary>
    public bool IsConfigLoaded()
    {
        if (!m_IsLoaded)
            LoadConfig();
        return m_IsLoaded;
    }

    public BankInfo[] GetAudioBanks() => m_AudioConfig.AudioBanks;

    public MusicToBankMap[] GetMusicToBankMaps() => m_AudioConfig.MusicToBankMaps;

    public MusicStateInfo? GetMusicStateInfo(MusicManager.MusicState state) =>
        Array.Find(m_AudioConfig.MusicStates, info => info.musicState == state);

    public string GetMusicForVenueId(int venueId) =>
        Array.Find(GetMusicToBankMaps(), map => map.venueId == venueId).musicEventPath ?? DefaultVenueMusic;

    /// <summary>Returns an empty string for music that is in no bank.</summary>
    public string GetBankNameForMusicEvent(string musicEventPath) => Find(musicEventPath).musicBankName ?? "";

    /// <summary>Returns the music that plays until the bank has loaded, or the event itself.</summary>
    public string GetFallbackMusicEventIfExists(string eventName) =>
        Find(eventName).fallbackMusicEventPath is { Length: > 0 } fallback ? fallback : eventName;

    /// <summary>Returns true when the first piece is the second, or turns into it by itself.</summary>
    public bool IsSameMusic(string eventName, string otherEventName) =>
        eventName == otherEventName || Find(eventName).nextMusicEventPath == otherEventName;

    private MusicToBankMap Find(string musicEventPath) =>
        Array.Find(GetMusicToBankMaps(), map => map.musicEventPath == musicEventPath);

    private void LoadConfig()
    {
        var bundles = DLCController.Instance;
        // If the bundle manifest is not loaded yet, the request waits for it.
        var isMissing = bundles.ManifestLoader.IsLoaded
            && !bundles.BundleQueue.IsDownloaded(s_AudioConfigAssetPath.bundle);
        if (m_IsLoading || isMissing)
            return;
        m_IsLoading = true;
        bundles.AssetLoader.LoadAsync<AudioConfig>(s_AudioConfigAssetPath, (_, config) =>
        {
            m_IsLoading = false;
            if (config == null)
                return;
            m_AudioConfig = config;
            m_IsLoaded = true;
            AudioLogger.Log($"{this} Audio Config LOADED!");
            InvokeUtils.ProtectedInvoke(OnAudioConfigLoaded);
        });
    }
}
