/*
 * Derives unlocked features from the player's inventory and tells listeners when one is unlocked.
 * No unlocked state is stored here: GetIsFeatureUnlocked searches the inventory on each call. The
 * static TryPublish methods post a FeatureUnlockedEvent, which comes back through
 * OnFeatureUnlocked to the matching listeners. The constructor subscribes to that event, and
 * Dispose or Destroy must end the subscription.
 */
namespace Marrowick.Game;

/// <summary>
/// Tracks unlocked features and notifies listeners. A feature is unlocked while the player owns an item that grants it.
/// </summary>
public sealed class FeatureUnlockManager : ASingleton<FeatureUnlockManager>, IDisposable
{
    private readonly IPlayerInventoryController m_InventoryController;
    private readonly IFeatureUnlockConfig m_UnlockConfig;
    /// <summary>
    /// Listeners in order of registration, which is also the order of the calls. An entry stays
    /// until RemoveListener, even after its action has run.
    /// </summary>
    private readonly List<(FeatureUnlockType Type, Action Action)> m_UnlockTypeActions = [];

    public FeatureUnlockManager()
        : this(PlayerDataController.Instance, StaticConfigController.Instance) { }

    /// <summary>
    /// Takes the inventory and configuration as interfaces, so both can be supplied without the
    /// singletons.
    /// </summary>
    public FeatureUnlockManager(IPlayerInventoryController inventoryController, IFeatureUnlockConfig unlockConfig)
    {
        m_InventoryController = inventoryController;
        m_UnlockConfig = unlockConfig;
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
    }

    /// <summary>Notifies listeners if the new item unlocks a feature.</summary>
    public static void TryPublishFeatureUnlockedForReward(AwardableItemType type, int refId)
    {
        if (type != AwardableItemType.FeatureUnlock)
            return;
        // For this reward type, refId is the id of a feature record; an id without one gives
        // Unknown and posts nothing.
        var feature = FeatureUnlockTypeUtils.Parse(refId);
        if (feature != FeatureUnlockType.Unknown)
            FeatureUnlockedEvent.Post(feature);
    }

    public static void TryPublishFeatureUnlockedEventForEachReward(IEnumerable<ItemQuantity>? rewards)
    {
        foreach (var item in rewards ?? [])
            TryPublishFeatureUnlockedForReward(item.type, item.refId);
    }

    /// <summary>
    /// Pass false to learn what the player really owns; otherwise the cheat makes every feature
    /// count as unlocked.
    /// </summary>
    public bool GetIsFeatureUnlocked(FeatureUnlockType unlockType, bool allowClientCheatOverrides = true)
    {
        if (allowClientCheatOverrides && CheatsController.Instance.GetUnlockAllFeatures())
            return true;
        // A missing inventory counts as empty, so nothing is unlocked.
        foreach (var item in m_InventoryController.Inventory ?? [])
        {
            if (item.AsFeatureUnlock(m_UnlockConfig)?.type == unlockType)
                return true;
        }
        return false;
    }

    /// <summary>Calls the listener at once when the feature is already unlocked. Ignores duplicates.</summary>
    public void AddListener(FeatureUnlockType unlockType, Action unlockAction)
    {
        if (m_UnlockTypeActions.Contains((unlockType, unlockAction)))
            return;
        // Added before the immediate call, so that a listener that removes itself in its action is
        // really gone afterwards.
        m_UnlockTypeActions.Add((unlockType, unlockAction));
        // The cheat is left out, so it does not trigger unlock actions.
        if (GetIsFeatureUnlocked(unlockType, false))
            InvokeUtils.ProtectedInvoke(unlockAction);
    }

    /// <summary>
    /// Delegates match by target and method, so pass the same action as to AddListener; a newly
    /// written lambda would not be found.
    /// </summary>
    public void RemoveListener(FeatureUnlockType unlockType, Action unlockAction) =>
        m_UnlockTypeActions.Remove((unlockType, unlockAction));

    public void Dispose() => GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);

    public override void Destroy()
    {
        Dispose();
        base.Destroy();
    }

    private void OnFeatureUnlocked(GameEvent gameEvent)
    {
        if (gameEvent is not FeatureUnlockedEvent unlocked)
            return;
        // Copied, because listeners often unsubscribe themselves.
        foreach (var (type, action) in m_UnlockTypeActions.ToArray())
        {
            if (type == unlocked.UnlockType)
                InvokeUtils.ProtectedInvoke(action);
        }
    }
}
