using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Image that loads its sprite asynchronously and cross-fades from the previous one.</summary>
public sealed class AsyncImageLAF : Component
{
    /// <summary>Seconds.</summary>
    [Authored] internal float m_ImageCrossFadeTime;

    [Authored] internal Image? m_OldImageSlot;
    [Authored] internal Image m_NewImageSlot;
    [Authored] internal bool m_SizeImagesToNativeOnLoad = true;

    /// <summary>−1 for no limit.</summary>
    [Authored] internal Vector2 m_MinNativeSizeOnLoad = new(-1);
    [Authored] internal Vector2 m_MaxNativeSizeOnLoad = new(-1);

    [Authored] internal bool m_LoadImmediate = true;

    private AssetPath m_Wanted;

    public Image? OldImageSlot => m_OldImageSlot;

    public Image NewImageSlot => m_NewImageSlot;

    public Vector2 MinNativeSizeOnLoad { get => m_MinNativeSizeOnLoad; set => m_MinNativeSizeOnLoad = value; }

    public Vector2 MaxNativeSizeOnLoad { get => m_MaxNativeSizeOnLoad; set => m_MaxNativeSizeOnLoad = value; }

    public void SetSpriteAsync(AssetInfo? spriteAssetInfo, Action? onComplete = null) =>
        SetSpriteAsync(spriteAssetInfo?.Path ?? default, onComplete);

    public void SetSpriteAsync(AssetPath spriteAssetPath, Action? onComplete = null) =>
        SetSpriteAsync(spriteAssetPath.bundle, spriteAssetPath.IsValid ? spriteAssetPath.name : "", onComplete);

    /// <param name="onComplete">Always called, even when another picture has been requested meanwhile.</param>
    public void SetSpriteAsync(string? spriteAssetBundle, string? spriteAssetName, Action? onComplete = null)
    {
        var path = new AssetPath(spriteAssetBundle, spriteAssetName);
        if (path == m_Wanted || TryShowAtOnce(path))
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            return;
        }
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(path.bundle, path.name, 1, (request, success) =>
        {
            OnSpriteLoaded(request, success);
            InvokeUtils.ProtectedInvoke(onComplete);
        }));
    }

    public void SetSpriteAsync(SpriteAtlas? spriteAtlas, string spriteAssetName) =>
        SetSprite(spriteAtlas == null ? null : spriteAtlas.Find(spriteAssetName));

    public void SetSprite(Sprite? sprite)
    {
        Runtime.Tweens.Kill(this);
        if (m_OldImageSlot != null)
            FadeOut(m_OldImageSlot);
        (m_NewImageSlot.Sprite, m_NewImageSlot.KeepsAspect, m_NewImageSlot.IsEnabled) = (sprite, true, sprite != null);
        if (sprite == null)
            return;
        if (m_SizeImagesToNativeOnLoad)
            TakeNativeSize(m_NewImageSlot);
        Fade(m_NewImageSlot, 1);
    }

    protected override void Created()
    {
        if (m_OldImageSlot != null)
            m_OldImageSlot.IsEnabled = false;
        m_NewImageSlot.IsEnabled = m_NewImageSlot.Sprite != null;
    }

    private bool TryShowAtOnce(AssetPath path)
    {
        m_Wanted = path;
        var isAtHand = m_LoadImmediate && DLCController.Instance.BundleQueue.IsOpened(path.bundle);
        var sprite = isAtHand ? IconUtils.LoadSprite(path) : null;
        if (sprite == null && path.IsValid)
            return false;
        SetSprite(sprite);
        return true;
    }

    private void OnSpriteLoaded(AssetPooler.PoolRequest request, bool success)
    {
        if (this == null || request.Path != m_Wanted)
            return;
        // A failed picture may be requested again.
        if (!success)
            m_Wanted = default;
        SetSprite(success ? AssetPooler.Instance.GetFromPool<Sprite>(request.Path, loadImmediateFallback: true) : null);
    }

    private void FadeOut(Image old)
    {
        if (m_NewImageSlot.Sprite != null)
        {
            var (from, to) = (m_NewImageSlot.Transform, old.Transform);
            old.Sprite = m_NewImageSlot.Sprite;
            (to.AnchorMin, to.AnchorMax, to.SizeDelta) = (from.AnchorMin, from.AnchorMax, from.SizeDelta);
        }
        old.IsEnabled = old.Sprite != null && m_ImageCrossFadeTime > 0;
        Fade(old, 0);
    }

    private void Fade(Image slot, float alpha)
    {
        slot.Colour = slot.Colour.WithAlpha(m_ImageCrossFadeTime > 0 ? 1 - alpha : alpha);
        if (m_ImageCrossFadeTime > 0)
            slot.TweenAlpha(alpha, m_ImageCrossFadeTime).Named(this);
    }

    private void TakeNativeSize(Image slot)
    {
        slot.TakeNativeSize();
        slot.Transform.Size *= MathUtils.ConstrainSizeWithUniformScaling(
            slot.Transform.Size, m_MinNativeSizeOnLoad, m_MaxNativeSizeOnLoad);
    }
}
