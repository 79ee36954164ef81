using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Panel in the window of the oyster jar.</summary>
public abstract class APackAndSavePanel : Component
{
    private protected static VaultEventManager Vaults => VaultEventManager.Instance;

    private protected static PackAndSaveModalController? Controller => PackAndSaveModalController.CurrentInstance;

    /// <summary>Null when it has ended or was bought.</summary>
    private protected static VaultEvent? CurrentVault =>
        Controller == null ? null : Vaults.GetVaultEventWithId(Controller.m_CurrentVaultId);

    private protected static void Close()
    {
        if (Controller != null)
            Controller.OnCloseButtonPressed();
    }

    private protected static void PlaySound(string name) => AudioManager.Instance.PlaySound("event:/sfx/" + name);

    /// <param name="textId">Id of a text with an amount in it, such as "3 pearls".</param>
    private protected static string Write(string textId, int currencyId, int quantity) =>
        StringManager.Instance.GetString(textId, [Name(currencyId, quantity)]);

    private protected static string Name(int currencyId, int quantity) =>
        new ItemQuantity(AwardableItemType.Currency, currencyId, quantity).GetName(true, true) ?? "";
}
