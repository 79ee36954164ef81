using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables sound in scenes that are opened without the landing screen.</summary>
public sealed class GallerySound : Component
{
    private const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    /// <summary>Banks in addition to the common ones.</summary>
    [Authored] internal string[] m_Banks = [];

    public void Tap() => AudioManager.Instance.PlaySound(TapSound);

    /// <summary>Opens shipped bundles for scenes that are started directly, without asking the server.</summary>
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
