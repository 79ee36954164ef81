/*
 * Builds six reward buttons of the right column, with helpers for their pictures and badges.
 * AddGifts needs Right, which AddAll sets beforehand, and turns each finished view into a
 * definition. The makers follow one path: MakeButton gives the item, the view receives the parts
 * it refers to, and Store adds the result to the map's bundle. Most of them change the fallback
 * picture through ReplaceIcon, which the event and VIP buttons use as well. The board has an
 * animated figure and a progress bar instead.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Right column: daily gifts.</summary>
internal sealed partial class MapHudColumns
{
    private void AddGifts()
    {
        Right.m_HudItemDef_DailyDripButton = Define("daily_drip_button", MakeBasketButton());
        Right.m_HudItemDef_BriskoDelightButton = Define("brisko_delight_button", MakeBoardButton());
        Right.m_HudItemDef_PackNSave = Define("pack_n_save", MakeJarButton());
        Right.m_HudItemDef_MinigameButton = Define("minigame", MakeGamesButton());
        Right.m_HudItemDef_InviterButton = Define("inviter_button", MakeFriendsButton());
        Right.m_HudItemDef_InviteeButton = Define("invitee_button", MakeInvitationButton());

        // The placement follows from the name: "minigame" leads to "hud_minigame". Changing a name
        // therefore also changes the row it refers to in hud.json.
        static PlacementHudItemDef Define(string name, HudItemView view) =>
            new() { ViewPrefab = view, Name = name, PlacementName = $"hud_{name}" };
    }

    private RightHud_DailyDripButton MakeBasketButton()
    {
        var (item, view, icon, usual) = MakeButton<RightHud_DailyDripButton>("HudBasketButton", v => v.OnTapped);
        ReplaceIcon(usual, "drip", "icon-basket");
        (view.m_CustomIcon, view.m_DefaultIcon) = (icon, usual);
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kDailyDrip)];
        var time = AddTimeInRow(item);
        // The label's parent is the pill around it. With the pill as container, the timer can hide
        // the background together with the text.
        view.m_Timer = item.Object.AddComponent<MarrowickUITimer>();
        (view.m_Timer.m_TimerContainer, view.m_Timer.m_TimerLabel) = (time.SceneObject.Parent!, time);
        (view.m_Timer.m_LongestShown, view.m_Timer.m_TimeFormat) =
            (MapHudItemView.LastHours, MarrowickUITimer.TimeFormatType.kOneShortUnit);
        view.m_Waits = AddWaits(item);
        Store(item);
        return view;
    }

    private RightHud_PackNSaveButton MakeJarButton()
    {
        var (item, view, _, usual) = MakeButton<RightHud_PackNSaveButton>("HudJarButton", v => v.OnTapped);
        ReplaceIcon(usual, "vault", "icon-jar");
        usual.IsActive = true;
        view.m_TextField = AddTimeInRow(item);
        var contents = item.Pill("15", Width - 10, 46);
        // The bubble is the pill around the number, while PriceDisplay sits on the label itself.
        // The view can thus hide the whole bubble, not just its digits.
        view.m_VaultTotalBubble = contents.SceneObject.Parent!;
        view.m_VaultTotalDisplay = contents.SceneObject.AddComponent<PriceDisplay>();
        view.m_VaultTotalDisplay.m_PriceLabel = contents;
        Store(item);
        return view;
    }

    private RightHud_MinigameButton MakeGamesButton()
    {
        var (item, view, _, usual) = MakeButton<RightHud_MinigameButton>("HudGamesButton", v => v.OnTapped);
        ReplaceIcon(usual, "boards", "icon-place-1");
        usual.IsActive = true;
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kMinigameDLC)];
        view.m_EventTimeLeftLabel = AddTimeInRow(item);
        Store(item);
        return view;
    }

    private RightHud_InviterButton MakeFriendsButton()
    {
        var (item, view, _, usual) = MakeButton<RightHud_InviterButton>("HudFriendsButton", v => v.OnTapped);
        ReplaceIcon(usual, "friends", "icon-friends");
        // Unlike the invitation button, this one leaves the picture switched off. The view gets it
        // and the gift card below, and both are hidden in the stored button.
        view.m_PigIcon = usual;
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kInviteAFriend)];
        // Icon is the place MakeButton prepared for a loaded picture, a sibling of the usual one
        // under the button's face. Here it holds a fixed sprite from the kit.
        var card = usual.Parent!.FindChild("Icon")!;
        var image = card.FindBelow<Image>(withInactive: true)!;
        (image.Sprite, view.m_AmazonIcon, card.IsActive) = (build.Kit.SpriteOf("icon-gift"), card, false);
        view.m_TimeRemainingTMP = AddTimeInRow(item);
        Store(item);
        return view;
    }

    private RightHud_InviteeButton MakeInvitationButton()
    {
        var (item, view, _, usual) =
            MakeButton<RightHud_InviteeButton>("HudInvitationButton", v => v.OnTapped);
        ReplaceIcon(usual, "friends", "icon-friends");
        usual.IsActive = true;
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kInviteAFriend)];
        view.m_TimeRemainingTMP = AddTime(item);
        Store(item);
        return view;
    }

    private RightHud_BriskoDelightButton MakeBoardButton()
    {
        const float width = 66, height = 12;
        var (item, view, _, usual) = MakeButton<RightHud_BriskoDelightButton>("HudBoardButton", v => v.OnTapped);
        usual.Parent!.FindChild("Icon")!.IsActive = false;
        // Moving the figure into the face lets it belong to the button, but its position then
        // counts from the face's corner. That corner lies at 29, 8, so 34 to the right and 30 down
        // gives 63, 38 again: the button's centre, raised by 4.
        var face = item.Point("Board", Width / 2, Middle - 4);
        face.Object.SetParent(usual.Parent, keepWorld: false);
        face.Transform.AnchoredPosition = new Vector2(Radius, -Radius + 4) * Pane.Unit;
        view.m_IconAnim = face.Object.AddComponent<SkeletonGraphic>();
        (view.m_IconAnim.Data, view.m_IconAnim.TakesRays) =
            (build.Bundle(ScenePaths.kMap.bundle!).Add("hud_board", MakeBoard()), false);
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kBriskoDelightDLC)];
        view.m_TimeRemainingTMP = AddTime(item);

        // The trough is 66 wide and starts at 30, which centres it in the item's 126. The mask is
        // inset by 2 on each side, leaving 62 by 8 for the filling.
        var bar = item.Part("Bar", new Rect((Width - width) / 2, 58, width, height));
        bar.Fill("trough");
        var mask = bar.Part("Mask", new Rect(2, 2, width - 4, height - 4));
        mask.Object.AddComponent<ClipRectangle>();
        // With the pivot in the upper left corner, a change of width moves just the right end. The
        // position is set after the pivot because it refers to that point.
        mask.Transform.Pivot = new Vector2(0, 1);
        mask.Transform.AnchoredPosition = new Vector2(2, -2) * Pane.Unit;
        var fill = mask.Part("Filling", new Rect(0, 0, width - 4, height - 4));
        fill.Transform.Pivot = new Vector2(0, 1);
        fill.Transform.AnchoredPosition = Vector2.Zero;
        fill.Fill("filling-green");
        (view.m_Bar, view.m_BarMask, view.m_Fill) = (bar.Transform, mask.Transform, fill.Transform);

        view.m_UnclaimedRewardsParticleEffect = AddSparks(item);
        view.m_ParticleSystem = view.m_UnclaimedRewardsParticleEffect.Transform;
        view.m_UnclaimedRewardsObject = AddWaits(item);
        Store(item);
        return view;
    }

    /// <summary>Adds the badge of a button behind which something is free to take.</summary>
    private static SceneObject AddWaits(Pane item)
    {
        var badge = item.Part("Waits", new Rect(Width / 2, 12, 44, 44));
        badge.Badge("!");
        return badge.Object;
    }

    /// <summary>
    /// Active holds still until 5800, rocks the board between 9 and -9, and is level again at 6350.
    /// The last 250 before the loop ends at 6600 add to the next pause, so the board rests for 6050
    /// between two wobbles. Idle has no movement of its own.
    /// </summary>
    private SkeletonData MakeBoard()
    {
        const string board = "board";
        var figure = new SkeletonDraft { UsualMix = 60 }
            .Bone("middle", "").Bone(board, "middle", scale: new Vector2(0.64f))
            .Slot(board, board, build.Art("track").SpriteOf("icon-tasting-board"));
        figure.Loop("Idle", 1000);
        figure.Loop("Active", 6600).Turn(board, (0, 0), (5800, 0), (5900, 9), (6050, -9), (6200, 6), (6350, 0));
        return figure.Finish();
    }

    /// <summary>
    /// Puts another sprite on the fallback picture, but leaves it to the caller to switch the
    /// picture on. The sprite has to be set first, because pivot and size are read from it. The
    /// pivot becomes a fraction of the sprite's area: a point at 30, 40 in an area of 60 by 80
    /// gives 0.5, 0.5. The size is the sprite's own, multiplied by scale.
    /// </summary>
    private void ReplaceIcon(SceneObject usual, string feature, string icon, float scale = 0.66f)
    {
        var image = usual.GetComponent<Image>()!;
        image.Sprite = build.Art(feature).SpriteOf(icon);
        image.Transform.Pivot = image.Sprite.Pivot / image.Sprite.Area.Size;
        image.Transform.SizeDelta = image.Sprite.Size * Canvas.UnitsPerWorldUnit * scale;
    }
}
