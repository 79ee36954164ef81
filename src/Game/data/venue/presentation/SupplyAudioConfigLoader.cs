namespace Marrowick.Game;

/// <summary>The sounds of supplies, as event paths; null where a supply has none of its own.</summary>
public sealed class SupplyAudioConfigLoader()
    : AConfigLoader<SupplyAudioConfigLoader, SupplyAudioConfig>(AssetInBundle.kSupplyAudioConfigPath)
{
    public string? TryFindPickupSfxForSupply(int supplyId) => Find(supplyId)?.m_PickupSfx;

    public string? TryFindDropoffSfxForSupply(int supplyId) => Find(supplyId)?.m_DropoffSfx;

    private SupplyAudioBinding? Find(int supplyId)
    {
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
