using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a scene be heard although the player has not come to it through the landing screen.</summary>
public sealed class GallerySound : Component
{
    private const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    /// <summary>Besides those that every place needs.</summary>
    [Authored] internal string[] m_Banks = [];

    public void Tap() => AudioManager.Instance.PlaySound(TapSound);

    /// <summary>For a scene to which the player has not come: no server is asked where bundles are.</summary>
    internal static void OpenBundles()
    {
        var bundles = DLCController.Instance;
        if (!bundles.Setup())
            return;
        bundles.SetAssetUrl("APP_DATA_PATH", "");
        bundles.ManifestLoader.Load();
    }

    protected override void Started()
    {
        OpenBundles();
        if (AudioConfigManager.Instance.IsConfigLoaded())
            LoadBanks();
        else
            AudioConfigManager.Instance.OnAudioConfigLoaded += LoadBanks;
    }

    protected override void Destroyed()
    {
        if (AudioConfigManager.InstanceOrNull is { } config)
            config.OnAudioConfigLoaded -= LoadBanks;
    }

    private void LoadBanks() => AudioBankUtils.Instance.LoadRequiredAndCriticalBanks(
        _ => Array.ForEach(m_Banks, static bank => AudioBankUtils.Instance.LoadBank(bank)));
}
