using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Picture of Nell in these clothes. All cards share one figure and take turns. Only one figure can be dressed at a
/// time, so the wardrobe's figure gets its clothes back after the last picture.
/// </remarks>
public sealed partial class AvatarCollectionsSetListItem
{
    internal const int PictureWidth = 392;
    internal const int PictureHeight = 512;

    private const float PixelsPerUnit = 200;
    private const float DressingSeconds = 0.1f;
    private const int PoseCount = 6;

    [Authored] internal Image m_AvatarImage;

    /// <summary>Material for Nell and the missing items while the collection is incomplete.</summary>
    [Authored] internal Material m_GrayscaleShader;

    /// <summary>Material for the items already collected.</summary>
    [Authored] internal Material m_GrayscaleRangeShader;

    /// <summary>In item order; null until loaded.</summary>
    private AvatarItemAsset?[] m_AvatarAssets = [];

    private SkeletonAnimation? m_RenderTextureAnimation;
    private Camera? m_RenderTextureCamera;
    private Texture? m_Picture;
    private int m_NumAssetsDownloading;
    private bool m_HasRendered;
    private bool m_HasTurn;

    internal static SharedState Shared => GameState.Of<SharedState>();

    /// <summary>Restores the clothes that the wardrobe's figure wore before the first picture.</summary>
    public static void ResetToOriginalAvatarEquip()
    {
        var shared = Shared;
        if (shared.s_OriginalAvatarTarget == null)
            return;
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.SetTarget(shared.s_OriginalAvatarTarget);
        wardrobe.Forget();
        wardrobe.BuildAvatar();
        // Owned items first, then those that the player tries on.
        Equip(shared.m_OriginalOwnedIds);
        Equip(shared.s_OriginalAvatarIds ?? []);
    }

    /// <summary>
    /// Dresses another figure like the wardrobe's, without what she only tries on, or as last saved when the wardrobe is
    /// closed.
    /// </summary>
    /// <returns>True if she wears her own clothes, so that nothing is lost when they are saved again.</returns>
    internal static bool EquipLikeWardrobe()
    {
        AvatarEquipManager.Instance.UnEquipAll(true);
        if (Shared.s_OriginalAvatarIds is null)
            return AvatarEquipManager.Instance.TryEquipSavedOutfit()
                || PlayerDataController.Instance.Player?.AvatarState?.itemIds is not [_, ..];
        Equip(Shared.m_OriginalOwnedIds);
        // The player may have bought in the shop what she was trying on.
        Equip(Shared.s_OriginalAvatarIds.Where(AvatarDataUtils.IsAvatarItemOwned));
        return Shared.m_OriginalOwnedIds.Count > 0;
    }

    /// <summary>Stores the current clothes of the wardrobe's figure.</summary>
    internal static void TakeSnapshot()
    {
        var (shared, wardrobe) = (Shared, AvatarEquipManager.Instance);
        if (shared.s_RenderingInProgress)
            return;
        shared.s_OriginalAvatarAssets = wardrobe.GetEquippedAvatarAssets();
        shared.s_OriginalAvatarIds = wardrobe.GetEquippedAvatarIds();
        shared.m_OriginalOwnedIds = wardrobe.GetOwnedAvatarIds();
    }

    internal static void ForgetSnapshot()
    {
        var shared = Shared;
        (shared.s_OriginalAvatarAssets, shared.s_OriginalAvatarIds, shared.m_OriginalOwnedIds) = (null, null, []);
    }

    /// <summary>Called when the cards are no longer visible.</summary>
    internal static void StopRendering()
    {
        var shared = Shared;
        shared.s_RenderingInProgress = false;
        shared.m_Waiting.Clear();
        if (!shared.s_ClosetClosing)
            ResetToOriginalAvatarEquip();
    }

    private static void Equip(IEnumerable<int> ids)
    {
        foreach (var id in ids)
        {
            var asset = StaticConfigController.Instance.GetAvatarItemById(id) is { } item
                ? AvatarDataUtils.GetAvatarItemAsset(item)
                : null;
            if (asset != null)
                AvatarEquipManager.Instance.Equip(id, asset);
        }
    }

    protected override void Created()
    {
        var scene = SceneObject.Scene;
        var closet = scene?.Find<AvatarUI>(withInactive: true);
        if (closet == null)
            return;
        (m_RenderTextureAnimation, m_RenderTextureCamera) = (closet.m_RenderTextureAvatar, closet.m_RenderTextureCamera);
    }

    protected override void Destroyed()
    {
        if (m_Picture != null)
            m_Picture.Destroy();
    }

    /// <summary>Hands over the picture, for the card that follows this one.</summary>
    internal Texture? ReleasePicture()
    {
        var picture = m_Picture;
        m_Picture = null;
        return picture;
    }

    private void DownloadAssets()
    {
        m_AvatarAssets = new AvatarItemAsset[m_AvatarItems.Count];
        var loader = DLCController.Instance.AssetLoader;
        foreach (var (i, item) in m_AvatarItems.Index())
        {
            if (item.GetPrefab() is not { } prefab)
                continue;
            m_NumAssetsDownloading++;
            loader.LoadAsync<AvatarItemAsset>(prefab.Path, (_, asset) => OnAvatarItemLoaded(i, asset));
        }
        if (m_AvatarCollection.GetBackgroundOverride() is { } background)
            IconUtils.LoadImageAsync(m_CustomBG, background, null);
    }

    private void OnAvatarItemLoaded(int place, AvatarItemAsset? asset)
    {
        if (!Live.Exists(this) || asset == null)
            return;
        m_AvatarAssets[place] = asset;
        m_NumAssetsDownloading--;
        if (m_NumAssetsDownloading == 0)
            TakeTurn();
    }

    private IEnumerable<(AvatarItem Item, AvatarItemAsset Asset)> FindLoaded() => m_AvatarItems
        .Zip(m_AvatarAssets)
        .Where(static pair => pair.Second != null)
        .Select(static pair => (pair.First, pair.Second!));

    /// <returns>False when the card needs no picture. A card that has to wait is called again later.</returns>
    private bool TakeTurn()
    {
        if (m_HasRendered || m_AvatarItems.Count == 0 || m_NumAssetsDownloading > 0 || m_RenderTextureAnimation == null)
            return false;
        var shared = Shared;
        if (shared.s_RenderingInProgress)
        {
            shared.m_Waiting.Add(this);
            return true;
        }
        if (shared.s_OriginalAvatarTarget == null)
        {
            TakeSnapshot();
            shared.s_OriginalAvatarTarget = GetAvatarUIAvatar();
            UpdateIsEquipped();
        }
        shared.m_Waiting.Remove(this);
        (shared.s_RenderingInProgress, m_HasTurn) = (true, true);
        AvatarEquipManager.Instance.SetTarget(m_RenderTextureAnimation.SceneObject);
        EquipAvatarItems();
        return true;
    }

    private void GiveTurnBack()
    {
        Shared.m_Waiting.Remove(this);
        if (!m_HasTurn)
            return;
        (m_HasTurn, Shared.s_RenderingInProgress) = (false, false);
    }

    private SceneObject? GetAvatarUIAvatar()
    {
        var closet = SceneObject.Scene?.Find<AvatarUI>(withInactive: true);
        return closet == null ? null : closet.GetAvatar();
    }

    private void EquipAvatarItems()
    {
        var shared = Shared;
        SkeletonUtils.Play(m_RenderTextureAnimation, $"CollectionsPose{shared.animNum}", true, null);
        shared.animNum = shared.animNum % PoseCount + 1;
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.UnEquipAll(true);
        foreach (var (item, asset) in FindLoaded())
            wardrobe.Equip(item.id, asset);
        StartRoutine(ApplyGrayscaleAndCaptureRenderTexture());
    }

    private IEnumerator<Wait> ApplyGrayscaleAndCaptureRenderTexture()
    {
        if (!Shared.s_ClosetClosing)
            yield return Wait.Seconds(DressingSeconds);
        if (Shared.s_ClosetClosing)
        {
            GiveTurnBack();
            ResetToOriginalAvatarEquip();
            yield break;
        }
        ApplyGrayscaleToAvatar();
        CaptureRenderTexture();
        GiveTurnBack();
        m_HasRendered = true;
        if (Shared.m_Waiting.Count == 0)
            ResetToOriginalAvatarEquip();
        else
            DelayedCallbackExecutor.Instance.Add(static () => AvatarClosetRTNotInUse.Post());
    }

    private void ApplyGrayscaleToAvatar()
    {
        var avatar = m_RenderTextureAnimation!;
        avatar.Material = m_IsOwned ? null : m_GrayscaleShader;
        avatar.SlotMaterials.Clear();
        if (m_IsOwned || avatar.Skeleton is not { } skeleton)
            return;
        foreach (var piece in FindLoaded()
            .Where(static pair => AvatarDataUtils.IsAvatarItemOwned(pair.Item.id))
            .SelectMany(static pair => pair.Asset.assetPieces))
            avatar.SlotMaterials[skeleton.Data.FindSlot(piece.slotType.ToString())] = m_GrayscaleRangeShader;
    }

    private void CaptureRenderTexture()
    {
        if (m_RenderTextureCamera == null)
            return;
        var picture = new Texture(PictureWidth, PictureHeight);
        m_RenderTextureCamera.DrawNow(picture);
        ShowPicture(picture);
    }

    /// <param name="picture">The card takes ownership of it.</param>
    internal void ShowPicture(Texture picture)
    {
        var old = m_Picture;
        m_Picture = picture;
        m_AvatarImage.Sprite = new Sprite(
            m_Picture, new Rect(0, 0, PictureWidth, PictureHeight), new Vector2(PictureWidth, PictureHeight) / 2,
            PixelsPerUnit);
        m_AvatarImage.Colour = m_AvatarImage.Colour with { A = 1 };
        if (old != null)
            old.Destroy();
    }

    private void UpdateIsEquipped()
    {
        var shared = Shared;
        if (shared.s_OriginalAvatarIds is { Count: 0 })
            TakeSnapshot();
        m_IsEquipped = shared.s_OriginalAvatarIds is { } worn && m_AvatarItems.TrueForAll(item => worn.Contains(item.id));
    }

    private void OnRTRenderingComplete(GameEvent free)
    {
        if (Shared.m_Waiting.Contains(this))
            TakeTurn();
    }

    /// <summary>Skips the picture, because the cards are rebuilt when that scene closes.</summary>
    private void OnCollectionSceneOpened(GameEvent opened) => m_HasRendered = true;

    /// <summary>State shared by all cards.</summary>
    internal sealed class SharedState
    {
        public bool s_RenderingInProgress;
        public bool s_ClosetClosing;
        public List<int>? s_OriginalAvatarIds;
        public List<AvatarItemAsset>? s_OriginalAvatarAssets;
        public List<int> m_OriginalOwnedIds = [];
        public SceneObject? s_OriginalAvatarTarget;

        /// <summary>Number of the next pose.</summary>
        public int animNum = 1;

        public readonly HashSet<AvatarCollectionsSetListItem> m_Waiting = [];
    }
}
