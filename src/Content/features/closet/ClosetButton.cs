/*
 * Fills a slot of the town map with the closet button and the parts that change its look. The
 * normal button's image is shared by the AvatarMapButtonEnabler and the InfiniteModeImageSwapper,
 * and a badge with label and gift picture is added for news. AddTo only wires these up; the
 * components choose what is shown at run time.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Button in the corner of the town, beside the shop. It turns gold when something new waits in the closet.
/// </summary>
internal static class ClosetButton
{
    public static void AddTo(Pane slot, MapHUD hud)
    {
        const float middle = ShopButton.Width / 2, height = ShopButton.Middle;
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.AvatarStore;
        var button = ShopButton.AddButton(slot, "icon-closet", "Closet", "Map:Closet");
        button.onTapped.Calls(hud, h => h.OnAvatarButtonClicked);
        var enabler = slot.Object.AddComponent<AvatarMapButtonEnabler>();
        enabler.m_MapButton = button;
        // Relies on how the button is built: the first child of "Face" must carry the Image.
        enabler.m_Face = button.SceneObject.FindChild("Face")!.Children[0].GetComponent<Image>()!;
        enabler.m_InfiniteModeImageSwapper = slot.Object.AddComponent<InfiniteModeImageSwapper>();
        enabler.m_InfiniteModeImageSwapper.m_ImageToReplace = enabler.m_Face;
        // Gold version of the same button.
        var gold = slot.RoundButton(Tone.Honey, "icon-closet", middle, height, ShopButton.Radius);
        // Only the sprite is wanted, so a whole gold button is built, read and destroyed at once.
        // The sprite has to be taken before that.
        enabler.m_GoldButtonSprite = gold.SceneObject.FindChild("Face")!.Children[0].GetComponent<Image>()!.Sprite!;
        gold.SceneObject.DestroyNow();
        var badge = slot.Point("New", middle + 30, 18);
        enabler.m_NotificationLabel = badge.Badge("!");
        enabler.m_NotificationBadge = badge.Object;
        enabler.m_FreeCollectionsImage = badge.Picture("icon-gift", 0, 0, 0.8f);
    }
}
