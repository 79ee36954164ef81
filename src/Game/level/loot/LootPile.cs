/*
 * Show is the entry point. It puts objects for the goal straight into the view, quest items, bonus
 * currencies and a gem into named slots, and finally sets the heap's animation and sound. What is
 * in the pile is read through inventory filters, so the struct holds no state beyond its three
 * constructor values. Objects load asynchronously through Add, which ties each to a child entity
 * of the pile, and may appear after Show has returned.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays the contents of a loot pile.</summary>
internal readonly struct LootPile(GameEntity pile, SceneObject view, GameContext context)
{
    private const string Sounds = "event:/sfx/general_gameplay/drop_";
    private const int CookieEvent = 1;
    private const int DubloonEvent = 3;

    private static readonly string[] s_GemSlots = ["Gem1", "Gem2", "Gem3"];
    private static readonly string[] s_CurrencySlots = ["BonusCurrency1", "BonusCurrency2", "BonusCurrency3"];
    private static readonly string[] s_QuestSlots = ["QuestItem1", "QuestItem2", "QuestItem3"];
    private static readonly AssetPath s_Gem = new("bundle_common_ui", "DropGem");

    public void Show()
    {
        // Hearts and customer tokens get an object only when they are the level's goal, and one
        // object stands for any quantity.
        var goal = CustomerLootUtils.Goal;
        if (goal == Level.WinConditionType.Hearts && Count(InventoryFilterUtils.HeartFilter) > 0)
            Add(AssetInBundle.InGame("HeartLoot"), view);
        if (goal == Level.WinConditionType.Customers && Count(InventoryFilterUtils.CustomerTokenFilter) > 0)
            Add(AssetInBundle.InGame("CustomerTokenLoot"), view);

        Fill(s_QuestSlots, Items(InventoryFilterUtils.QuestItemFilter).Select(QuestLook));
        Fill(s_CurrencySlots, Items(InventoryFilterUtils.BonusCurrencyFilter).Select(CurrencyLook));
        // Several gems still show as one object, in a slot picked at random.
        if (Count(InventoryFilterUtils.GemFilter) > 0)
            Add(s_Gem, view.FindChild(s_GemSlots[Runtime.Random.Range(0, s_GemSlots.Length)]));
        Drop(GetDrop(goal));
    }

    /// <summary>
    /// An id without a quest item gives null, which Fill skips.
    /// </summary>
    private static AssetInfo? QuestLook(InventoryItemComponent item) =>
        StaticConfigController.Instance.GetQuestItemById(item.id)?.GetPrefab();

    private static AssetInfo? CurrencyLook(InventoryItemComponent item) =>
        new ItemQuantity(AwardableItemType.Currency, item.id, item.quantity)
            .GetCurrency(dereferenceGenericEpisodeCurrency: true)?.GetPrefab("drop_loot");

    private static void PopUp(SceneObject item)
    {
        item.Transform.TweenScale(1, 0.35f).From(Vector3.Zero);
        item.Transform.ShakePosition(0.45f, new ShakeForm(new Vector3(0, 0.2f, 0)));
    }

    /// <summary>
    /// Without a running event the id is 0, which is logged as unhandled. Every id but that of
    /// DubloonEvent ends up with the cookie animation.
    /// </summary>
    private static (string, string) GetProjectDrop()
    {
        var eventId = LTEventUtils.GetCurrentEvent()?.id ?? 0;
        if (eventId is not (CookieEvent or DubloonEvent))
        {
            DebugUtils.LogError($"Spawn project points loot: unhandled NIP event with id '{eventId}'! "
                + "May need code to pick correct asset for this event!");
        }
        return (eventId == DubloonEvent ? "dubloon1" : "cookie1", "coin_reward_1");
    }

    private IEnumerable<InventoryItemComponent> Items(InventoryItemComponent filter) =>
        InventoryFilterUtils.GetInventoryIf(filter, pile, context);

    private int Count(InventoryItemComponent filter) => InventoryFilterUtils.CountInventoryIf(filter, pile, context);

    /// <summary>Distributes the assets over the slots in rotation. Null assets do not use a slot.</summary>
    private void Fill(string[] slots, IEnumerable<AssetInfo?> assets)
    {
        // Objects without a pool of their own are left over from the pile's last use.
        foreach (var slot in slots.Select(view.FindChild).OfType<SceneObject>())
            slot.DetachAndDestroyChildren();
        // Nulls are dropped before numbering, so they leave no gaps. With three slots, a fourth
        // asset has index 3, and 3 % 3 = 0 puts it into the first slot again.
        foreach (var (i, asset) in assets.OfType<AssetInfo>().Index())
            Add(asset.Path, view.FindChild(slots[i % slots.Length]), PopUp);
    }

    /// <summary>Adds an object that is removed with the pile.</summary>
    private void Add(AssetPath path, SceneObject? slot, Action<SceneObject>? onShown = null)
    {
        // Leaving here means that no entity is created for a slot the view does not have.
        if (slot == null)
            return;
        var item = context.CreateEntity();
        GameNodeUtils.Add(pile, item, context);
        EntityAssetPoolerUtils.ViewAsync(
            item,
            path.name!,
            shown =>
            {
                // Checks the slot a second time because it can be gone by the time the asset has
                // loaded.
                if (shown == null || slot == null)
                    return;
                // A slot is switched on only once it has something to show.
                slot.IsActive = true;
                shown.SetParent(slot, keepWorld: false);
                onShown?.Invoke(shown);
            },
            path.bundle!);
    }

    /// <summary>Returns the heap animation and sound, which depend on the quantity.</summary>
    private (string Label, string Sound)? GetDrop(Level.WinConditionType goal) => goal switch
    {
        Level.WinConditionType.Coins => BySize(InventoryFilterUtils.CoinFilter, "coin", "coin", 1, 11, 26),
        Level.WinConditionType.Hearts => BySize(InventoryFilterUtils.HeartFilter, "heart", "hearts", 1, 7, 13),
        Level.WinConditionType.Customers =>
            BySize(InventoryFilterUtils.CustomerTokenFilter, "customersserved", "customer", 1, 2),
        Level.WinConditionType.ProjectPoints => GetProjectDrop(),
        _ => null,
    };

    /// <summary>
    /// The size is the number of thresholds that the amount reaches, so they must start with the
    /// smallest amount that shows a heap. For 12 coins, 1 and 11 are reached but 26 is not, which
    /// gives "coin2" and "coin_reward_2". An amount of 0 reaches none and gives null.
    /// </summary>
    private (string, string)? BySize(InventoryItemComponent filter, string label, string sound, params int[] sizesFrom)
    {
        var amount = Count(filter);
        var size = sizesFrom.Count(least => amount >= least);
        return size == 0 ? null : ($"{label}{size}", $"{sound}_reward_{size}");
    }

    private void Drop((string Label, string Sound)? drop)
    {
        var heap = pile.hasFlashAnimationList
            ? FlashAnimDataUtil.GetAnimationObjectByName(pile.flashAnimationList.animationList, "DropLootAnim")
            : null;
        var player = FlashAnimController.TryGetAnimator(heap);
        // Without a heap or its animator the sound is left out too.
        if (heap == null || player == null)
            return;
        // A pooled pile still shows its last heap.
        heap.IsActive = drop is not null;
        // A null drop has hidden the heap by now, so there is nothing to play.
        if (drop is not var (label, sound))
            return;
        player.PlayLabel($"happyexit_{label}", playLooped: false);
        AudioManager.Instance.PlaySound(Sounds + sound, obj: view);
    }
}
