/*
 * Explains the passes with a price text and up to two pictures from the active episode, each of
 * which Show loads asynchronously and reveals when it has arrived.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SecretMenuInfoModal : Component
{
    [Authored] internal Canvas m_Canvas;
    [Authored] internal Image m_RewardsImage;
    [Authored] internal Image m_RewardsImage2;
    [Authored] internal Label m_PassesText = null!;

    /// <summary>Price of the premium pass in pearls.</summary>
    [Authored] internal int m_PremiumPassPrice;

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        // Hides the window at once, without waiting for the scene to be removed.
        m_Canvas.IsEnabled = false;
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    /// <summary>Hides the image when the episode has no such picture.</summary>
    internal static void Show(AssetInfo? picture, Image? image)
    {
        if (image == null)
            return;
        // The image stays hidden until its sprite is there, so an invalid picture or a failed load
        // leaves no empty frame.
        image.IsEnabled = false;
        if (!AssetInfo.IsValid(picture))
            return;
        DLCController.Instance.AssetLoader.LoadAsync<Sprite>(picture!.Path, (_, sprite) =>
        {
            // The window may have closed during loading, which takes the image with it.
            if (image == null || sprite == null)
                return;
            (image.Sprite, image.KeepsAspect, image.IsEnabled) = (sprite, true, true);
            image.TakeNativeSize();
        });
    }

    protected override void Started()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
        m_PassesText.Localize("SecretMenuInfo:Passes", m_PremiumPassPrice);
        // Without an active episode both pictures are null, and Show hides the two images.
        var episode = StaticConfigController.Instance.GetFirstActiveEpisodeConfig();
        Show(episode?.GetSecretMenuInfoRewardsImage("default"), m_RewardsImage);
        Show(episode?.GetSecretMenuInfoRewardsImage2("default"), m_RewardsImage2);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
