/*
 * Writes the smallest and largest target of the current vault into the description, which keeps
 * its authored text when there is no vault.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the oyster jar.</summary>
public sealed class PackAndSaveInfoModal : APackAndSavePanel
{
    [Authored] internal Label m_Description;

    protected override void Started()
    {
        if (CurrentVault is { } vault)
            m_Description.Localize(
                "PacknSave:Modal:Info:main_description",
                Vaults.GetMinTargetForVaultEvent(vault.id), Vaults.GetMaxTargetForVaultEvent(vault.id));
    }
}
