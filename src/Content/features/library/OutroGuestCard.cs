using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Card that flies up after a shift for each guest who has left hearts. Its origin is at the bottom.</summary>
internal sealed class OutroGuestCard(ContentBuild build, LibraryParts parts)
{
    private const float Way = 136, Width = 122, Height = 156, Bar = 96;

    public void Add()
    {
        var path = AssetInBundle.kCharacterLibraryIconPath;
        var bundle = build.Bundle(path.bundle!);
        build.AssetSets.Add(AssetSets.Shift, bundle.Name);
        var grey = bundle.Add("loyalty_closed", LilacGrey.Make("loyalty_closed"));
        var root = Pane.Template(path.name!, build.Kit, Way, Height);
        var card = root.Object.AddComponent<CharacterLibraryIcon>();
        var all = root.Middle("Card", Width, Height);
        card.m_Root = all.Transform;
        // For its hint.
        all.Object.AddComponent<TouchArea>();

        card.m_imageBGNormal = all.Fill("tray").SceneObject;
        card.m_imageBGUpgrade = all.Fill("tray").SceneObject;
        card.m_imageCharacter = LibraryParts.Picture(all, new Rect(13, 8, 96, 104));
        all.Part("Trough", new Rect(13, 108, Bar, 20)).Fill("trough");
        var filling = all.Part("Filling", new Rect(13, 108, Bar, 20));
        filling.Transform.Pivot = new Vector2(0, 0.5f);
        filling.Transform.AnchoredPosition = new Vector2(13, -118) * Pane.Unit;
        filling.Fill("filling-coral");
        card.m_imageProgressNormal = filling.Transform;
        card.m_floatFullBarLength = Bar * Pane.Unit;
        var full = all.Part("Full", new Rect(13, 108, Bar, 20));
        full.Fill("filling-green");
        card.m_imageProgressFull = full.Object;
        // As in the library, so that nobody takes the bar for the loyalty card.
        card.m_Level = parts.Level(all, 18, 112, 0.44f);
        card.m_imageHeart = card.m_Level.SceneObject.Parent!;
        card.m_textHeartEarned = all.Label("+12", TextStyle.Number with { Size = 24 }, new Rect(4, 126, Width - 8, 28));
        AddStamp(all, card, grey);
        // The mark is only visible where it can be clicked.
        var layer = all.Layer("Gift");
        var up = layer.Point("Level up", 14, 20);
        // Looks like other buttons, and not like a gift, since a level costs coins.
        up.Picture($"lip-{Tone.Honey.Name}-round-{KitDrawings.Radii[0]}", 0, 0, 0.8f);
        up.Picture($"button-{Tone.Honey.Name}-round-{KitDrawings.Radii[0]}", 0, 0, 0.8f);
        up.Picture("icon-upgrade", 0, 0, 0.7f);
        card.m_imageLevelUp = up.Object;
        var gift = layer.AsButton();
        gift.m_ScaleTarget = all.Object;
        (card.m_GiftButton, gift.SceneObject.IsActive) = (gift, false);
        SetTimes(card);
        bundle.Add(path.name!, root.Object);
    }

    /// <summary>
    /// Adds a stamp, which fills with colour from below until the guest's loyalty card is for sale. A caption would cover
    /// the guest, and players would believe that they have the card.
    /// </summary>
    private void AddStamp(Pane all, CharacterLibraryIcon card, Material grey)
    {
        // As large as fits beside the next card.
        const float x = Width - 57, size = 60, scale = 1.14f;
        var place = all.Part("Stamp", new Rect(x, -12, size, size));
        card.m_CharacterLoyaltyIcon = place.With(parts.Art).Picture("stamp-done", size / 2, size / 2, scale);
        card.m_GreyscaleMaterial = grey;
        var mask = Corner(place, "Mask");
        mask.Object.AddComponent<ClipRectangle>();
        var fill = Corner(mask, "Fill");
        fill.With(parts.Art).Picture("stamp-done", size / 2, size / 2, scale);
        (card.m_CharacterLoyaltyMeterMask, card.m_CharacterLoyaltyMeterFill) = (mask.Transform, fill.Transform);
        card.m_LoyaltyUnlockFlourish = parts.Confetti(all, Width - 27, 18);

        static Pane Corner(Pane pane, string name)
        {
            var part = pane.Part(name, new Rect(0, 0, size, size));
            (part.Transform.AnchorMin, part.Transform.AnchorMax, part.Transform.Pivot) = (default, default, default);
            part.Transform.AnchoredPosition = Vector2.Zero;
            return part;
        }
    }

    private static void SetTimes(CharacterLibraryIcon card)
    {
        const float away = -260 * Pane.Unit;
        (card.m_StartY, card.m_StartScale) = (away, new Vector3(0.8f, 0.8f, 1));
        (card.m_MoveTime, card.m_MoveEasingFunc) = (0.3f, Ease.OutQuadratic);
        (card.m_ToBounce1ScaleTime, card.m_Bounce1Scale) = (0.1f, new Vector3(1.1f, 1.1f, 1));
        (card.m_ToNormalScaleTime, card.m_NormalScale) = (0.1f, Vector3.One);
        (card.m_HideBounceY, card.m_HideBounceYTime, card.m_HideY, card.m_HideYTime) = (14 * Pane.Unit, 0.1f, away, 0.2f);
        (card.m_HideBounceScaleTime, card.m_HideBounceScale) = (0.3f, new Vector3(0.9f, 0.9f, 1));
        (card.m_ProgressBarFillTime, card.m_ProgressBarEasingFunc) = (0.45f, Ease.OutQuadratic);
        (card.m_LoyaltyBarFillTime, card.m_LoyaltyBarEasingFunc) = (0.45f, Ease.OutQuadratic);
        (card.m_LevelUpScaleUpTime, card.m_LevelUpScaleDownTime) = (0.14f, 0.12f);
        (card.m_LevelUpScaleLarge, card.m_LevelUpScaleNormal) = (1.4f, 1);
    }
}
