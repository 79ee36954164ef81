/*
 * Adds the button to a slot of the town's HUD and sets up the components that the game drives it
 * with. AddTo takes the button itself from ShopButton, then hands its picture, a second honey
 * sprite and the marks at its corner to one CharacterMapHudButton. The picture has to be found
 * first, since the swapper for infinite mode refers to the same image.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button in the corner of the town, beside the shop, that leads to the guest library.</summary>
internal static class GuestsButton
{
    public static void AddTo(Pane slot, MapHUD hud)
    {
        const float middle = ShopButton.Width / 2, height = ShopButton.Middle;
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.CharacterTab;
        var button = ShopButton.AddButton(slot, "icon-guests", "Guests", "Map:Guests");
        button.onTapped.Calls(hud, h => h.OnCharacterLibraryButtonClicked);
        var counter = slot.Object.AddComponent<CharacterMapHudButton>();
        counter.m_ButtonImage = button.SceneObject.FindChild("Face")!.Children[0].GetComponent<Image>()!;
        counter.m_InfiniteModeImageSwapper = slot.Object.AddComponent<InfiniteModeImageSwapper>();
        counter.m_InfiniteModeImageSwapper.m_ImageToReplace = counter.m_ButtonImage;
        counter.m_GoldButtonSprite = FaceIn(Tone.Honey);
        var badge = slot.Point("New", middle + 30, 18);
        // The same mark as on the guests. It isn't red, since a level costs coins.
        counter.m_LevelUpMark = badge.Picture("icon-upgrade", 0, 0, 0.8f).SceneObject;
        counter.m_NotificationBadge = badge.Object;
        counter.m_FreeCollectionsImage = badge.Picture("icon-gift", 0, 0, 0.8f);

        // A round button is built only to read the sprite from its face, then destroyed at once so
        // that nothing of it stays in the slot.
        Sprite FaceIn(Tone tone)
        {
            var other = slot.RoundButton(tone, "icon-guests", middle, height, ShopButton.Radius);
            var sprite = other.SceneObject.FindChild("Face")!.Children[0].GetComponent<Image>()!.Sprite!;
            other.SceneObject.DestroyNow();
            return sprite;
        }
    }
}
