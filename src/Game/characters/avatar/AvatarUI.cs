using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Nell's wardrobe. She wears whatever the player tries on, but keeps only owned items when the player leaves.
/// </summary>
public sealed partial class AvatarUI : Component
{
    private const string IntroState = "intro";
    private const float RetrySeconds = 0.2f;

    [Authored] internal SceneObject m_AvatarObject = null!;
    [Authored] internal AvatarInfoSlideout m_ItemSlideout = null!;
    [Authored] internal Animator m_IntroAnimator = null!;
    [Authored] internal SkeletonGraphic m_PimsyAnimation = null!;

    /// <summary>Hidden figure for the pictures of collections.</summary>
    [Authored] internal SkeletonAnimation m_RenderTextureAvatar = null!;

    /// <summary>Renders only that figure.</summary>
    [Authored] internal Camera m_RenderTextureCamera = null!;

    /// <summary>On the tab of the collections, while something waits there.</summary>
    [Authored] internal SceneObject m_CollectionsBadge = null!;

    /// <summary>On the tab of the sets, while the reward for a complete one waits there.</summary>
    [Authored] internal SceneObject m_SetsBadge = null!;

    internal Texture? m_AvatarRenderTexture;

    private bool m_TriedInitialEquip;

    /// <summary>Set when she wears the items from the player data. Before that, no empty outfit must be sent.</summary>
    private bool m_IsDressed;

    private bool m_StartedPlayingIdleAnim;

    private static AvatarEquipManager Wardrobe => AvatarEquipManager.Instance;

    public SceneObject GetAvatar() => m_AvatarObject;

    public void OnCloseButtonPressed()
    {
        SceneManager.Instance.ChangeScene(ScenePaths.kMap);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        MusicManager.Instance.ResumeInTown();
        SkeletonUtils.Play(m_PimsyAnimation, "Celebration", true, null);
    }

    public void OnAvatarItemSelected(GameEvent selected)
    {
        AvatarCollectionsSetListItem.TakeSnapshot();
        var item = ((OnAvatarOutfitChangedinCloset)selected).AvatarItemConfig;
        var isWorn = Wardrobe.IsAvatarItemEquipped(item.id);
        m_ItemSlideout.SceneObject.IsActive = isWorn;
        if (isWorn)
            m_ItemSlideout.Populate(item);
        SaveClothes();
    }

    public void OnAvatarSlideoutDisabled(GameEvent? disabled) => m_ItemSlideout.SceneObject.IsActive = false;

    /// <summary>Shows the keepsake for the collection, if it has one.</summary>
    public void OnAvatarCollectionSetChanged(GameEvent changed)
    {
        AvatarCollectionsSetListItem.TakeSnapshot();
        SaveClothes();
        m_ItemSlideout.SceneObject.IsActive = false;
        var config = StaticConfigController.Instance;
        var collection = config.GetCollectionById(((AvatarCollectionSetChanged)changed).AvatarCollectionId);
        if (CollectionUtils.GetFirstAvatarItemForCollection(collection) is not { } item
            || config.GetAvatarSet(item.setId) is not { } set
            || config.GetMementoForAvatarSet(set) is not { } memento || !memento.IsValid(true))
            return;
        m_ItemSlideout.SceneObject.IsActive = true;
        m_ItemSlideout.Populate(memento, StringManager.Instance.GetString(collection!.locIdName));
    }

    /// <summary>Dresses Nell like the figure in the other scene, which has put on what was won.</summary>
    public void OnCollectionSceneClosed(GameEvent closed)
    {
        AvatarCollectionsSetListItem.TakeSnapshot();
        Wardrobe.SetTarget(m_AvatarObject);
        AvatarCollectionsSetListItem.EquipLikeWardrobe();
        AvatarCollectionsSetListItem.TakeSnapshot();
        m_ItemSlideout.SceneObject.IsActive = false;
        RefreshAllAvatarItemSlots.Post();
    }

    /// <summary>The described item may have come off.</summary>
    private void OnSetEquipped(GameEvent equipped)
    {
        AvatarCollectionsSetListItem.TakeSnapshot();
        SaveClothes();
        m_ItemSlideout.SceneObject.IsActive = false;
    }

    /// <summary>Saves her own clothes at once, because she also appears on screens that open above this one.</summary>
    private void SaveClothes()
    {
        if (m_IsDressed && !AvatarCollectionsSetListItem.Shared.s_RenderingInProgress)
            Wardrobe.SaveOwned();
    }

    /// <summary>Saves her own clothes, whichever way the player leaves.</summary>
    private void KeepClothes()
    {
        // The player's data is already gone then.
        if (SceneManager.Instance.IsRestarting)
            return;
        AvatarCollectionsSetListItem.Shared.s_ClosetClosing = true;
        AvatarCollectionsSetListItem.ResetToOriginalAvatarEquip();
        if (m_IsDressed)
            Wardrobe.NotifyServerWithTargetUpdates();
        OnAvatarOutfitChanged.Post();
        // What has arrived here is no news in town.
        Runtime.Preferences.SetInteger(PlayerDataController.AvatarNotificationKey, 0);
    }

    /// <summary>Shows where to find what the button in town has announced.</summary>
    private void UpdateCollectionsBadge(GameEvent? update) => m_CollectionsBadge.IsActive =
        CollectionUtils.HasFreeAvatarRolls
        || Runtime.Preferences.GetInteger(CollectionUtils.NewAvatarCollectionsKey) > 0;

    private void OnItemPurchased(GameEvent purchased)
    {
        Wardrobe.KeepWornOwned();
        SaveClothes();
        UpdateSetsBadge(purchased);
        RefreshAllAvatarItemSlots.Post();
        m_ItemSlideout.Refresh();
    }

    /// <summary>The chest with the described item may be sold out now.</summary>
    private void OnStoreChanged(GameEvent changed) => m_ItemSlideout.Refresh();

    private void UpdateSetsBadge(GameEvent? update) => m_SetsBadge.IsActive = AvatarDataUtils.HasSetReward();

    protected override void Created()
    {
        Wardrobe.Forget();
        m_AvatarRenderTexture = new Texture(
            AvatarCollectionsSetListItem.PictureWidth, AvatarCollectionsSetListItem.PictureHeight);
        m_RenderTextureCamera.Target = m_AvatarRenderTexture;
        ManualAvatarEquipsComponent.InitializeFor(m_RenderTextureAvatar);
        ManualAvatarEquipsComponent.InitializeFor(m_PimsyAnimation);
    }

    protected override void Enabled()
    {
        SceneManager.Instance.BeforeChangeScene += KeepClothes;
        GameEventManager.AddObserver<OnAvatarOutfitChangedinCloset>(OnAvatarItemSelected);
        GameEventManager.AddObserver<DisableAvatarSlideoutEvent>(OnAvatarSlideoutDisabled);
        GameEventManager.AddObserver<AvatarCollectionSetChanged>(OnAvatarCollectionSetChanged);
        GameEventManager.AddObserver<AvatarSetEquippedEvent>(OnSetEquipped);
        GameEventManager.AddObserver<CollectionSceneClosed>(OnCollectionSceneClosed);
        GameEventManager.AddObserver<CollectionsHUDUpdate>(UpdateCollectionsBadge);
        GameEventManager.AddObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
        GameEventManager.AddObserver<GlobalStoreResponseReceivedEvent>(OnStoreChanged);
        GameEventManager.AddObserver<CollectionSceneClosed>(UpdateSetsBadge);
        UpdateCollectionsBadge(null);
        UpdateSetsBadge(null);
        AvatarCollectionsSetListItem.TakeSnapshot();
    }

    protected override void Started()
    {
        Wardrobe.SetTarget(m_AvatarObject);
        m_ItemSlideout.SceneObject.IsActive = false;
        SkeletonUtils.Play(m_PimsyAnimation, "TravelingFastSide", true, null);
        Runtime.Preferences.SetInteger(PlayerDataController.AvatarNotificationKey, 0);
        if (MusicManager.Instance.CurrentMusicState != MusicManager.MusicState.MapAvatarStore)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapAvatarStore);
        StartCheats();
    }

    protected override void Frame()
    {
        if (!m_TriedInitialEquip)
        {
            m_TriedInitialEquip = m_IsDressed = true;
            Wardrobe.TryEquipSavedOutfit(_ =>
            {
                m_IsDressed = false;
                DelayedCallbackExecutor.Instance.Add(() => m_TriedInitialEquip = false, RetrySeconds);
            });
            Wardrobe.ForceRefresh();
            AvatarCollectionsSetListItem.TakeSnapshot();
        }
        UpdatePimsyAnimations();
    }

    protected override void Disabled()
    {
        SceneManager.InstanceOrNull?.BeforeChangeScene -= KeepClothes;
        GameEventManager.RemoveObserver<OnAvatarOutfitChangedinCloset>(OnAvatarItemSelected);
        GameEventManager.RemoveObserver<DisableAvatarSlideoutEvent>(OnAvatarSlideoutDisabled);
        GameEventManager.RemoveObserver<AvatarCollectionSetChanged>(OnAvatarCollectionSetChanged);
        GameEventManager.RemoveObserver<AvatarSetEquippedEvent>(OnSetEquipped);
        GameEventManager.RemoveObserver<CollectionSceneClosed>(OnCollectionSceneClosed);
        GameEventManager.RemoveObserver<CollectionsHUDUpdate>(UpdateCollectionsBadge);
        GameEventManager.RemoveObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
        GameEventManager.RemoveObserver<GlobalStoreResponseReceivedEvent>(OnStoreChanged);
        GameEventManager.RemoveObserver<CollectionSceneClosed>(UpdateSetsBadge);
        AvatarCollectionsSetListItem.ForgetSnapshot();
        Wardrobe.UnEquipAll(true);
    }

    protected override void Destroyed()
    {
        if (m_AvatarRenderTexture != null)
            m_AvatarRenderTexture.Destroy();
    }

    /// <summary>Switches to the idle animation after she has walked in.</summary>
    private void UpdatePimsyAnimations()
    {
        if (m_StartedPlayingIdleAnim || m_IntroAnimator.CurrentState()?.Name != IntroState
            || m_IntroAnimator.GetNormalisedTime() < 1)
            return;
        m_StartedPlayingIdleAnim = true;
        SkeletonUtils.Play(m_PimsyAnimation, "Idle1", true, null);
    }
}
