/*
 * Decides once, in Started, what the slot shows. A package with a chef skin that can be offered
 * goes first, then art for the selected chapter's active tag, then the host with advice. The host
 * is also built, but hidden, behind a package, so a purchase only has to swap the two parents. The
 * other events merely rewrite the advice, which WriteAdvice picks from goal news or the store
 * manager's message. Created and Destroyed pair the subscriptions.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Featured slot of a restaurant's store: an offer, a limited-time item, or the host with advice.</summary>
public sealed class VenueStoreHeroSlot : Component
{
    private const string kLimitedTimeHeroSlotStringPrefix = "VenueStore:HeroSlot:";
    private const string kLimitedTimeHeroSlotStringGeneric = kLimitedTimeHeroSlotStringPrefix + "GenericEventText";

    [Authored] internal VenueCharacterAnimConfig m_CharacterAnimConfig;
    [Authored] internal Label m_NoOfferTitle;

    /// <summary>Bubble of that text. The player needs it beside an offer, too.</summary>
    [Authored] internal SceneObject m_Advice;

    [Authored] internal SceneObject m_NoOfferCharacterRoot;
    [Authored] internal Label m_CharacterName;
    [Authored] internal LimitedTimeVenueStoreAssetsConfig m_LimitedTimeHeroSlotSpriteConfig;
    [Authored] internal Image m_HeroSlotImage;
    [Authored] internal Label m_LimitedTimeTitle;
    [Authored] internal SceneObject m_NoOfferParent;
    [Authored] internal SceneObject m_DynamicBundleParent;
    [Authored] internal VenueStoreDynamicBundleSlot m_DynamicBundleSlot;

    /// <summary>Replaces the advice once the player has reached a daily goal here.</summary>
    private string? m_GoalNews;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    protected override void Created()
    {
        GameEventManager.AddObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnBundlePurchased);
        GameEventManager.AddObserver<VenueStoreAllRecommendedUpdatesBought>(OnAllBought);
        DailyGoalsManager.Instance.OnDailyGoalSetRefreshed += OnGoalsChanged;
    }

    protected override void Started()
    {
        // Clothes that have just become available are unknown until the next visit to town.
        if (VenueStoreManager.Instance.VenueStoreResponse?.HeroPackage is { } package && IsSkinPackage(package)
            && SuperHelperChefUtil.CanOpenIAPModalForStorePackage(package))
        {
            SceneNodeView.SetActive(m_DynamicBundleParent, true);
            m_DynamicBundleSlot.Populate(package, Selection.GetSelectedVenueId());
            // The host waits behind the offer.
            AddCharacter();
            // AddCharacter has just switched this parent on, so hiding it must come after that
            // call, or host and offer would show together.
            SceneNodeView.SetActive(m_NoOfferParent, false);
            return;
        }
        SceneNodeView.SetActive(m_DynamicBundleParent, false);
        if (TryShowLimitedTimeArt())
            SceneNodeView.SetActive([m_NoOfferParent, m_Advice], false);
        else
            AddCharacter();
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<DynamicBundlePurchaseSuccessInVenueStoreEvent>(OnBundlePurchased);
        GameEventManager.RemoveObserver<VenueStoreAllRecommendedUpdatesBought>(OnAllBought);
        if (DailyGoalsManager.InstanceOrNull is { } goals)
            goals.OnDailyGoalSetRefreshed -= OnGoalsChanged;
    }

    private static bool IsSkinPackage(StorePackage package) =>
        package.reward?.contents.Any(static item => item.type == AwardableItemType.SuperHelperChefSkin) == true;

    /// <summary>
    /// Takes the config's override if it is at least 1. Otherwise the player's data decides;
    /// without data it is the character's first skin, or 1 if there is none. With skinIdOverride 0,
    /// OwnedSkinOverrideId 0 and CurrentSkinId 3 the result is 3.
    /// </summary>
    private static int GetSkinId(Character character, VenueCharacterAnimConfig.CharacterAnimConfig config) =>
        config.skinIdOverride >= 1 ? config.skinIdOverride
        : CharacterDataUtils.GetCharacterData(character.id) is { } data
            ? data.OwnedSkinOverrideId >= 1 ? data.OwnedSkinOverrideId : data.CurrentSkinId
        : character.skins.FirstOrDefault()?.id ?? 1;

    /// <summary>
    /// Returns false before touching any object when no tag is active or no valid art is
    /// configured, so the caller can still show the host.
    /// </summary>
    private bool TryShowLimitedTimeArt()
    {
        if (EpisodeLevelUtils.GetActiveTagForSelectedChapter() is not { } tag)
            return false;
        var art = m_LimitedTimeHeroSlotSpriteConfig.GetAssetPath(
            Selection.GetSelectedVenueId(), Selection.GetSelectedChapterId(), tag.id);
        if (!art.IsValid)
            return false;
        ShowPicture(art);
        var own = kLimitedTimeHeroSlotStringPrefix + tag.id;
        var texts = StringManager.Instance;
        // A tag without a text of its own falls back to the generic one: tag 12 tries
        // VenueStore:HeroSlot:12 first, then VenueStore:HeroSlot:GenericEventText.
        var title = texts.GetString(texts.HasString(own) ? own : kLimitedTimeHeroSlotStringGeneric);
        SceneNodeView.SetActive(m_LimitedTimeTitle, title.Length > 0);
        m_LimitedTimeTitle.Text = title;
        return true;
    }

    private void AddCharacter()
    {
        var venueId = Selection.GetSelectedVenueId();
        var config = m_CharacterAnimConfig.GetConfigForId(venueId);
        if (config is null)
        {
            // A missing config is logged only if a venue is selected; without a venue the default
            // applies silently.
            if (Selection.SelectedVenue is not null)
            {
                DebugUtils.LogError(
                    $"VenueStoreHeroSlot: CharacterAnimConfig missing for venue {venueId}. Using a default value.");
            }
            config = new() { characterId = 10, animationLabel = "CinematicIdle", skinIdOverride = 0 };
        }
        if (config is { customBackgroundAssetBundle.Length: > 0, customBackgroundAssetName.Length: > 0 })
            ShowPicture(new AssetPath(config.customBackgroundAssetBundle, config.customBackgroundAssetName));
        SceneNodeView.SetActive(m_NoOfferParent, true);
        SceneNodeView.SetActive(m_LimitedTimeTitle, false);
        // Written before the character lookup, so the advice appears even if the character is
        // unknown.
        WriteAdvice();
        if (StaticConfigController.Instance.GetCharacterById(config.characterId) is not { } character)
            return;
        SceneNodeView.SetActive(m_NoOfferCharacterRoot, true);
        // The offset adds to the current position, so a second call would move the root twice as
        // far. Started calls this method at most once.
        m_NoOfferCharacterRoot.Transform.LocalPosition += new Vector3(config.offsetX, config.offsetY, 0);
        m_CharacterName.Text = StringManager.Instance.GetName(character);
        CharacterAssetUtil.CreateCharacterGraphic(
            character, GetSkinId(character, config), m_NoOfferCharacterRoot, config.animationLabel);
    }

    private void ShowPicture(AssetPath path)
    {
        var sprite = IconUtils.LoadImage(m_HeroSlotImage, path);
        // Without a sprite the image keeps its visibility and size.
        if (sprite == null)
            return;
        SceneNodeView.SetActive(m_HeroSlotImage, true);
        // Keeps the sprite's proportions: at 100 units per world unit, a 3 by 2 sprite would
        // become 300 by 200.
        m_HeroSlotImage.Transform.SizeDelta = sprite.Size * Canvas.UnitsPerWorldUnit;
    }

    /// <summary>
    /// Goal news wins over the manager's message and is not cleared in this class, so it stays for
    /// the component's lifetime.
    /// </summary>
    private void WriteAdvice() =>
        m_NoOfferTitle.Text = m_GoalNews ?? VenueStoreManager.Instance.HeroSlotNoOfferLocalizedMessage;

    private void OnGoalsChanged(DailyGoalSet set)
    {
        // The visibility test must come first: while limited-time art hides the bubble,
        // TakeReachedGoal is not called, so no goal is taken without its news being shown.
        if (!m_Advice.IsActive || DailyGoalsManager.Instance.TakeReachedGoal() is null)
            return;
        m_GoalNews = StringManager.Instance.GetString("DailyGoalProgressToaster:Title:GoalDue");
        WriteAdvice();
    }

    private void OnAllBought(GameEvent e) => WriteAdvice();

    private void OnBundlePurchased(GameEvent e)
    {
        SceneNodeView.SetActive(m_DynamicBundleParent, false);
        SceneNodeView.SetActive(m_NoOfferParent, true);
    }
}
