/*
 * Finds a supply's pickup or dropoff sound by a shared linear search through a configuration that
 * the base class loads on demand.
 */
namespace Marrowick.Game;

/// <summary>Sounds of supplies as event paths, or null for a supply without its own.</summary>
public sealed class SupplyAudioConfigLoader()
    : AConfigLoader<SupplyAudioConfigLoader, SupplyAudioConfig>(AssetInBundle.kSupplyAudioConfigPath)
{
    public string? TryFindPickupSfxForSupply(int supplyId) => Find(supplyId)?.m_PickupSfx;

    public string? TryFindDropoffSfxForSupply(int supplyId) => Find(supplyId)?.m_DropoffSfx;

    private SupplyAudioBinding? Find(int supplyId)
    {
        // Null while the bundle is not loaded, so a null sound can turn into a real one on a later
        // call.
        var config = Config;
        if (config == null)
            return null;
        foreach (var binding in config.m_AudioBindings)
        {
            if (binding.m_SupplyId == supplyId)
                return binding;
        }
        return null;
    }
}
