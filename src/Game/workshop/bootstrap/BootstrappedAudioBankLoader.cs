/*
 * Lets code name the audio banks that the base class loads and unloads. Each call replaces the
 * array with a copy that has the name at its end, and duplicates are kept.
 */
namespace Marrowick.Game;

/// <summary><see cref="AudioBankLoader"/> whose banks are set in code.</summary>
public sealed class BootstrappedAudioBankLoader : AudioBankLoader
{
    public void AddBankToLoadForScene(string bank) =>
        m_AudioBanksToLoadForScene = AddBankToArray(m_AudioBanksToLoadForScene, bank);

    public void AddBankToUnloadForScene(string bank) =>
        m_AudioBanksToUnloadForScene = AddBankToArray(m_AudioBanksToUnloadForScene, bank);

    public static string[] AddBankToArray(string[]? array, string bank) => [.. array ?? [], bank];
}
