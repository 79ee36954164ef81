/*
 * Adds borrowed items to the inventory directly, then claims the named items one after another
 * through TutorialManager. Do fills the queue, subscribes to OnItemClaimSuccess and sends the
 * first claim. Each success shows its items and sends the next claim, and the last one
 * unsubscribes and finishes the step. Progress is kept in fields of the system, so two claim steps
 * cannot run at the same time.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives the player items, either in advance of the tutorial's reward or from the server.</summary>
public sealed class ClaimItemTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<ClaimItemTutorialStepComponent>(contexts)
{
    /// <summary>
    /// Names not yet sent. The one being claimed has already been taken out.
    /// </summary>
    private readonly Queue<string> m_ItemNameList = [];
    /// <summary>
    /// The step that incoming claims belong to. Cleared after the last claim.
    /// </summary>
    private TutorialEntity? m_StepEntity;

    /// <summary>Whether items are added to the running shift's inventory too. Keeps the last step's value.</summary>
    private bool m_AddToCachedInventory;

    private bool m_DeferAwardOnHUD;
    private SceneObject? m_CollectToHUDOrigin;

    protected override void Do(TutorialEntity entity, ClaimItemTutorialStepComponent step)
    {
        var (tutorials, player) = (TutorialManager.Instance, PlayerDataController.Instance);
        // Drops names left by an earlier step that did not get through its queue.
        m_ItemNameList.Clear();
        m_StepEntity = entity;
        m_DeferAwardOnHUD = StepParams.Flag(step.stepParams, "deferAwardOnHUD") == true;
        // This and the deferral flag have to be set before the borrowed items, whose feedback
        // already uses them.
        m_CollectToHUDOrigin = StepParams.Flag(step.stepParams, "collectToHUDFlow") == true
            ? tutorials.GetRegisteredObjectByName(StepParams.Text(step.stepParams, "collectToHUDOriginObjName"))
            : null;
        var borrowed = new List<ItemQuantity>();
        GetItems(StepParams.Text(step.stepParams, "borrowed_items") ?? "", borrowed);
        if (borrowed.Count > 0)
        {
            player.AddRewardsToInventory([.. borrowed]);
            tutorials.RegisterBorrowedInventoryItems(borrowed);
            DisplayCollectedItemsFeedback([.. borrowed]);
        }
        // A step may only lend items, in which case there is no claim to wait for.
        if (StepParams.Text(step.stepParams, "items") is not { } items)
        {
            Finish(entity, step);
            return;
        }
        m_AddToCachedInventory = StepParams.Flag(step.stepParams, "addToCachedInventory") ?? m_AddToCachedInventory;
        foreach (var item in items.Split(','))
            m_ItemNameList.Enqueue(item);
        // Unsubscribing first keeps a single subscription if an earlier step left its own. With
        // two, one success would run the handler twice and take two names.
        tutorials.OnItemClaimSuccess -= OnClaimItemSuccess;
        tutorials.OnItemClaimSuccess += OnClaimItemSuccess;
        ClaimNextItem();
    }

    /// <summary>
    /// Parses a list such as "boost,Espresso,1;currency,2,10". Entries without id or number are ignored.
    /// </summary>
    public static void GetItems(string text, List<ItemQuantity> items)
    {
        items.Clear();
        foreach (var entry in text.Split(';'))
        {
            if (entry.Split(',') is not [var typeName, var reference, var number])
                continue;
            var type = AwardableItemTypeUtils.ParseFromString(typeName);
            // In "currency,2,10" the reference is a number and serves as the id. In
            // "boost,Espresso,1" it is not, so the id is looked up by name.
            var id = int.TryParse(reference, out var given) ? given : FindId(type, reference);
            if (id > 0 && int.TryParse(number, out var quantity) && quantity > 0)
                items.Add(new ItemQuantity(type, id, quantity));
        }
    }

    /// <summary>
    /// Returns 0 if the name or configuration is missing, which makes GetItems drop the entry. Only
    /// boost names are compared without regard to case.
    /// </summary>
    private static int FindId(AwardableItemType type, string name)
    {
        if (StaticConfigController.Instance.Config is not { } config)
            return 0;
        return type switch
        {
            AwardableItemType.Currency => config.currencies.Values.FirstOrDefault(row => row.name == name)?.id ?? 0,
            AwardableItemType.FeatureUnlock =>
                config.featureUnlocks.Values.FirstOrDefault(row => row.type.ToString() == name)?.id ?? 0,
            AwardableItemType.Boost => config.boosts.Values
                .FirstOrDefault(row => string.Equals(row.name, name, StringComparison.OrdinalIgnoreCase))?.id ?? 0,
            _ => 0,
        };
    }

    /// <summary>
    /// The queue must not be empty, because Dequeue throws. Do has just filled it, and the success
    /// handler checks the count.
    /// </summary>
    private void ClaimNextItem() => TutorialManager.Instance.ClaimItemForActiveTutorial(m_ItemNameList.Dequeue());

    private void DisplayCollectedItemsFeedback(ItemQuantity[] items)
    {
        // Items fly to the HUD only if an origin was found. Deferring their award below does not
        // depend on that.
        var flights = m_CollectToHUDOrigin == null ? null : Runtime.Scenes.Find<CollectToHUD>();
        if (flights != null)
            flights.SpawnEarnedItems(m_CollectToHUDOrigin!.Transform, items);
        if (!m_DeferAwardOnHUD)
            return;
        foreach (var item in items)
            HudDeferredCurrency.Add(item);
    }

    private void OnClaimItemSuccess(ItemQuantity[] items)
    {
        // The step's entity may have gone while the server was answering. Then the remaining names
        // are not claimed.
        if (m_StepEntity is not { isEnabled: true, hasClaimItemTutorialStep: true } entity)
        {
            TutorialManager.Instance.OnItemClaimSuccess -= OnClaimItemSuccess;
            return;
        }
        DisplayCollectedItemsFeedback(items);
        if (m_AddToCachedInventory)
            Array.ForEach(items, PlayerDataController.Instance.AddRewardToCachedInventory);
        // The subscription stays in place between claims, so the next answer comes back here.
        if (m_ItemNameList.Count > 0)
        {
            ClaimNextItem();
            return;
        }
        // The subscription and field are cleared before finishing, in case that leads straight
        // into another claim step, which would set them anew.
        TutorialManager.Instance.OnItemClaimSuccess -= OnClaimItemSuccess;
        m_StepEntity = null;
        Finish(entity, entity.claimItemTutorialStep);
    }
}
