/*
 * Builds the row of possible prizes and takes a won prize from the fish to its wearer. ShowReward
 * loads the icon, and OnRewardLoaded then reveals it. An avatar item flies off from there, a skin
 * waits until the guest has walked on, and other prizes stay where they are. Both flights end in
 * RewardFlyToCharacterAnimationFinished, which hides the prize, updates the wearer, and then
 * either offers the next roll or celebrates a finished collection.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Shows the possible prizes, and moves a prize to the character who wears it.</remarks>
public sealed partial class CollectionPinataScene
{
    private const float FlightDelay = 1;

    /// <summary>Start position of a prize, relative to the centre of the fish.</summary>
    private static readonly Vector3 s_RewardPlace = new(0, -74, 0);

    [Authored] internal CanvasTransform m_ScrollViewContent;

    /// <summary>Panel behind the tiles, as wide as they are.</summary>
    [Authored] internal CanvasTransform m_Strip;

    /// <summary>First tile, which is copied for the others.</summary>
    [Authored] internal ItemDisplay m_ItemDisplay;

    [Authored] internal float m_RewardsSpaceing = 10;
    [Authored] internal ItemDisplay m_RewardDisplay;

    /// <summary>Background of skins.</summary>
    [Authored] internal Image m_RewardBacking;

    [Authored] internal Animator m_RewardAnimator;
    [Authored] internal CanvasTransform m_RewardIconTransform;

    /// <summary>Parent of the positions for particle bursts: "CelebrationParticleSpot1" and so on.</summary>
    [Authored] internal Animator m_CelebrationAnimator;

    [Authored] internal ParticleAtLocation m_CelebrationSpawner;

    /// <summary>Elements that are centred in skin collections.</summary>
    [Authored] internal SceneObject[] m_CentredParts = [];

    /// <summary>
    /// Links item ids to tiles so that UpdateCheckMarks can find them. BuildItemStrip only adds to
    /// it, so it should run once for a collection.
    /// </summary>
    private readonly List<ItemDisplayWithId> m_ItemDisplaysWithId = [];

    public void PlayRewardFlyToCharacterAnimation() => Fly("FlyToCharacter");

    public void OnCharacterWalkOnFinished() => PlayRewardFlyToCharacterAnimation();

    public void RewardFlyToCharacterAnimationFinished()
    {
        // Clears both flags, since this method ends either flight and a flag left set could start
        // another.
        m_RewardAnimator.SetFlag("FlyToAvatar", false);
        m_RewardAnimator.SetFlag("FlyToCharacter", false);
        HideReward();
        if (m_IsCharacterCollection)
        {
            // The guest is rebuilt in the new skin here. The skin itself was already passed to
            // EquipItem in ShowReward.
            m_CharacterContainer.OnRewardFlyToCharacterFinsihed();
        }
        else if (m_RewardedItem is not null)
        {
            m_CharacterContainer.PlayPoofParticleOnAvatar();
            // Avatar items are put on only now, when the prize has reached Nell and the puff
            // covers the change.
            EquipItem(m_RewardedItem);
        }
        Audio.PlaySound(Sounds + "collections_character_equip_poof");
        // Once all special items are owned, no new price is shown, and the celebration leads to
        // Close.
        if (!CollectionUtils.AreAllSpecialItemsOwned(m_Collection))
            UpdatePriceDisplay();
        else
            Celebrate();
    }

    public void OnCelebrationPlayEffect(int i)
    {
        // Effect 2 plays at "CelebrationParticleSpot2". If there is no such child, only the sound
        // is played.
        var spot = m_CelebrationAnimator.SceneObject.FindChild($"CelebrationParticleSpot{i}");
        if (spot != null)
        {
            var place = spot.Transform.LocalPosition;
            m_CelebrationSpawner.PlayParticleAt(place.X, place.Y);
        }
        Audio.PlaySound(Sounds + "collections_confetti_poof");
    }

    public void OnCelebrationDone() => Close();

    /// <summary>
    /// The screen then closes by itself. A click on its close button could come too late, and close the screen below.
    /// </summary>
    private void Celebrate()
    {
        m_CloseButton.SceneObject.IsActive = false;
        m_CelebrationAnimator.SetFlag("Celebrate", true);
    }

    /// <summary>Centres the row of tiles if it fits.</summary>
    private void BuildItemStrip()
    {
        if (m_Collection.items.Length == 0)
            return;
        m_ItemDisplay.SceneObject.IsActive = true;
        var first = (CanvasTransform)m_ItemDisplay.Transform;
        var (step, count) = (first.Size.X + m_RewardsSpaceing, m_Collection.items.Length);
        // X of the first tile's centre. With tiles 100 wide, a gap of 10 and a content width of
        // 600, 3 tiles start at 50 + 300 - 165 = 185. For 8 tiles the first term is -90, so the
        // minimum of 60 applies and the row scrolls.
        var x = Math.Max(
            first.Size.X / 2 + m_ScrollViewContent.Size.X / 2 - count / 2f * step,
            first.Size.X / 2 + m_RewardsSpaceing);
        var place = first.LocalPosition;
        foreach (var (i, entry) in m_Collection.items.Index())
        {
            var display = i == 0
                ? m_ItemDisplay
                : m_ItemDisplay.SceneObject.CopyUnder(m_ItemDisplay.SceneObject.Parent!).GetComponent<ItemDisplay>()!;
            display.Transform.LocalPosition = place with { X = x + i * step };
            Show(display, entry.item!);
            m_ItemDisplaysWithId.Add(new ItemDisplayWithId(entry.id, display));
        }
        // Widens the content only if the tiles need it: 8 tiles with a step of 110 need 20 + 880 =
        // 900.
        m_ScrollViewContent.SetSize(Axis.Horizontal, Math.Max(
            m_ScrollViewContent.Size.X, 2 * m_RewardsSpaceing + count * step));
        m_Strip.SetSize(Axis.Horizontal, Math.Min(m_Strip.Size.X, count * step + m_RewardsSpaceing));
        // Comes after the loop because the tiles are copies of the first one. A mark set earlier
        // on that tile would be copied to the others, and UpdateCheckMarks only shows marks, never
        // hides them.
        UpdateCheckMarks();
    }

    private static void Show(ItemDisplay display, ItemQuantity item)
    {
        display.Populate(item);
        // Skins and clothes are won one at a time, so they show no quantity.
        SceneNodeView.SetActive(
            display.SceneObject.FindChild("QuantityBG"),
            item.type is not (AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem));
    }

    private void UpdateCheckMarks()
    {
        foreach (var (id, display) in m_ItemDisplaysWithId)
        {
            if (m_Collection.ownedItemIds.Contains(id))
                SceneNodeView.SetActive(display.SceneObject.FindChild("CheckMarkImage"), true);
        }
    }

    private void ShowReward()
    {
        // The prize must be known before the fish breaks. Without one, nothing is revealed.
        if (m_RewardedItem is not { } won)
            return;
        OnCollectionsRewardGiven.Post(won.type, won.refId);
        if (won.type == AwardableItemType.CharacterSkin)
            EquipItem(won);
        var isSpecial =
            won.type is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem or AwardableItemType.MapItem;
        Audio.PlaySound($"event:/sfx/store/reward_reveal_flourish_{(isSpecial ? "epic" : "uncommon")}");
        UpdateItemInfoText();
        // The rest waits in OnRewardLoaded until the display has loaded, so that no empty prize is
        // shown.
        m_RewardDisplay.Populate(won, (_, _) => OnRewardLoaded(won), tryLargeIcon: true);
    }

    private void OnRewardLoaded(ItemQuantity won)
    {
        // The scene may have been destroyed while the icon was loading.
        if (!Live.Exists(this))
            return;
        m_RewardDisplay.SceneObject.IsActive = true;
        SceneNodeView.SetActive(m_RewardBacking, won.type == AwardableItemType.CharacterSkin);
        SceneNodeView.SetActive(
            m_RewardDisplay.SceneObject.FindChild("QuantityBG"),
            won.type is not (AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem));
        // Done at the reveal, so that a mark in the row does not give the prize away before it is
        // seen.
        UpdateCheckMarks();
        // A skin needs no step here, because CharacterWalkOnFinished starts its flight. Prizes
        // that nobody wears do not fly, so the price is updated at once.
        if (won.type == AwardableItemType.AvatarItem)
            Fly("FlyToAvatar");
        else if (won.type != AwardableItemType.CharacterSkin && !CollectionUtils.AreAllSpecialItemsOwned(m_Collection))
            UpdatePriceDisplay();
    }

    private void Fly(string flag) => DelayedCallbackExecutor.Instance.Add(() =>
    {
        // The delayed call can outlive the scene, so this is checked when it runs, not when it is
        // added.
        if (!Live.Exists(this))
            return;
        m_RewardAnimator.SetFlag(flag, true);
        Audio.PlaySound(Sounds + "energy_fly3");
    }, FlightDelay);

    private void HideReward()
    {
        // Also puts the icon back at its start below the centre of the fish, upright and at full
        // size, so that the next prize does not appear where the last flight ended.
        SceneNodeView.SetActive(m_RewardDisplay, false);
        SceneNodeView.SetActive(m_RewardBacking, false);
        (m_RewardIconTransform.LocalPosition, m_RewardIconTransform.LocalScale) = (s_RewardPlace, Vector3.One);
        m_RewardIconTransform.LocalAngles = default;
    }

    private void Centre()
    {
        foreach (var part in m_CentredParts)
            part.Transform.LocalPosition = part.Transform.LocalPosition with { X = 0 };
        // PlacePinata reads these two marks, so centring affects the fish only if it is done
        // before that. Only X changes, which keeps the heights of the fish and its anchor.
        foreach (var mark in new[] { m_PhysObj1, m_PhysObj2 })
        {
            mark.Transform.LocalPosition = mark.Transform.LocalPosition with { X = 0 };
            (mark.Transform.LocalAngles, mark.Transform.LocalScale) = (default, Vector3.One);
        }
    }

    /// <summary>Tile of a collection item.</summary>
    private readonly record struct ItemDisplayWithId(int itemId, ItemDisplay itemDisplay);
}
