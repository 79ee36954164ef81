using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how much an action adds to the current jar.</summary>
public sealed class PackAndSaveHookInfo : Component
{
    [Authored] internal Label m_QuantityText;

    /// <summary>Id of the action that fills the jar, such as "starter".</summary>
    [Authored] internal string m_HookType = "";

    protected override void Started()
    {
        var vaults = VaultEventManager.Instance;
        if (vaults.GetFirstActiveVaultEvent() is { } vault
            && vaults.GetVaultEventHook(vault.id, m_HookType) is { } hook)
            m_QuantityText.Text = StringUtils.FormatNumber(hook.quantity);
    }
}
