/*
 * Presents the jar's starter bonus, target and price, and asks the server to start it. Started
 * subscribes to the static start event and fills the texts, and OnCollectButtonPressed sends the
 * request. The answer comes back through OnStartEvent, which marks the vault as started and closes
 * the window. Other failures leave the window open.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Introduces the oyster jar and starts it with a few pearls.</summary>
public sealed class PackAndSaveStartModal : APackAndSavePanel
{
    private const long BadRequest = 400;
    private const string AlreadyStarted = "starter hook has already been awarded";

    [Authored] internal Label m_CollectDescriptionMaxTextField;
    [Authored] internal Label m_CollectDescriptionInitialTextField;
    [Authored] internal SceneObject[] m_StarterBonusElements = [];
    [Authored] internal SceneObject[] m_NoStarterBonusElements = [];

    public void OnCollectButtonPressed()
    {
        if (CurrentVault is { } vault)
            Vaults.StartEvent(vault.id);
    }

    protected override void Started()
    {
        // Subscribed before the early return; Destroyed removes it in either case. The event is
        // static and would otherwise keep a destroyed panel referenced.
        VaultEventHttpController.OnStartEvent += OnStartEvent;
        if (CurrentVault is not { } vault)
        {
            // There is no jar to start.
            Close();
            return;
        }
        var hasBonus = Vaults.CanCollectStarterBonus(vault.id);
        GameObjectUtils.LazySetActive(m_StarterBonusElements, hasBonus);
        GameObjectUtils.LazySetActive(m_NoStarterBonusElements, !hasBonus);
        // If several hooks are of type "starter", the last one supplies the amount; with none, the
        // label is emptied.
        m_CollectDescriptionMaxTextField.Text =
            Array.FindLast(vault.hooks, static hook => hook.hookType == "starter") is { } bonus
                ? Write("PacknSave:Modal:start:desc3", bonus.currencyid, bonus.quantity)
                : "";
        var package = StaticConfigController.Instance.GetIapPackageById(vault.storePackageId);
        // The sentence needs both an amount and a price, so it is left out if either the target or
        // the first cost component is missing.
        m_CollectDescriptionInitialTextField.Text = vault.targets.LastOrDefault() is { } target
            && StorePackageUtils.GetCostComponents(package) is [var price, ..]
            ? StringManager.Instance.GetString(
                "PacknSave:Modal:start:desc2", [Name(target.id, target.target), price.GetName(true, true) ?? ""])
            : "";
    }

    protected override void Destroyed() => VaultEventHttpController.OnStartEvent -= OnStartEvent;

    private void OnStartEvent(
        bool succeeded, VaultEventStartResponse? response, long responseCode, string responseMessage)
    {
        // An answer that arrives after the window has closed is ignored.
        if (Controller == null)
            return;
        if (succeeded && response?.VaultEventUpdate?.m_VaultEvent is { } started)
        {
            Vaults.MarkEventStarted(started.id);
            Close();
            PackAndSaveStarterBonusReceivedEvent.Post();
        }
        else if (!succeeded && responseCode == BadRequest
            && responseMessage.Contains(AlreadyStarted, StringComparison.Ordinal))
        {
            // This answer is not read for a vault, so the id comes from the controller, where -1
            // means none was set.
            if (Controller.m_CurrentVaultId != -1)
                Vaults.MarkEventStarted(Controller.m_CurrentVaultId);
            Close();
        }
    }
}
