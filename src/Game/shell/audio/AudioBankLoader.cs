/*
 * Ties sound banks to the lifetime of a component. Load runs on creation or, with
 * m_UnloadOnDisable, at each enabling. It subscribes itself to a configuration that is still
 * missing, and once both are there it requests the required banks and then its own. Unload runs at
 * the matching end, cancels the waiting and releases the second list, which may differ from the
 * first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads the sound banks that a scene needs, and unloads them when no longer used.</summary>
public class AudioBankLoader : Component
{
    [Authored] internal string[] m_AudioBanksToLoadForScene = [];
    [Authored] internal string[] m_AudioBanksToUnloadForScene = [];

    /// <summary>
    /// Unloads the banks whenever the component is disabled. Otherwise they stay until it is destroyed.
    /// </summary>
    [Authored] internal bool m_UnloadOnDisable;

    private bool m_IsNeeded;

    protected override void Created()
    {
        if (!m_UnloadOnDisable)
            Load();
    }

    protected override void Enabled()
    {
        if (m_UnloadOnDisable)
            Load();
    }

    protected override void Disabled()
    {
        if (m_UnloadOnDisable)
            Unload();
    }

    protected override void Destroyed()
    {
        if (!m_UnloadOnDisable)
            Unload();
    }

    /// <summary>Repeats itself until both configurations have loaded.</summary>
    private void Load()
    {
        // Removes the subscription that may have led here, so repeated calls do not leave Load
        // registered twice on an event.
        StopWaiting();
        // Must be set before the request, because LoadRequiredBanks can call LoadBanks before it
        // returns.
        m_IsNeeded = true;
        if (!StaticConfigController.Instance.IsConfigLoaded)
            StaticConfigController.Instance.OnLoaded += Load;
        else if (!AudioConfigManager.Instance.IsConfigLoaded())
            AudioConfigManager.Instance.OnAudioConfigLoaded += Load;
        else
            AudioBankUtils.Instance.LoadRequiredBanks(LoadBanks);
    }

    /// <summary>
    /// The required banks may arrive after Unload has run. m_IsNeeded is false by then, and the
    /// scene's banks are not loaded for a component that has finished with them.
    /// </summary>
    private void LoadBanks(bool areRequiredLoaded)
    {
        if (!areRequiredLoaded)
            DebugUtils.LogError($"{this} Required banks are NOT loaded.");
        else if (m_IsNeeded)
            Array.ForEach(m_AudioBanksToLoadForScene, static bank => AudioBankUtils.Instance.LoadBank(bank));
    }

    private void Unload()
    {
        StopWaiting();
        m_IsNeeded = false;
        if (AudioBankUtils.InstanceOrNull is { } banks)
            Array.ForEach(m_AudioBanksToUnloadForScene, banks.UnloadBank);
    }

    private void StopWaiting()
    {
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= Load;
        if (AudioConfigManager.InstanceOrNull is { } audioConfig)
            audioConfig.OnAudioConfigLoaded -= Load;
    }
}
