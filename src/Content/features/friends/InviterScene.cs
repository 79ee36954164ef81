/*
 * Builds the screen where a player invites friends and follows what they bring, and wires it to an
 * InviterScreen component. Add makes the screen and its panel, then calls one method for each
 * region: the row of rewards, the last reward with its bar, the board, the foot, Nell and the
 * popups. They share the view, whose fields they fill, and the panel, on whose coordinates the
 * constants are based. Rows, marks and items are made once as hidden templates for the view. Text
 * and Button give labels and buttons their translations, and Button also connects the tap.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Nell's board of friends: rewards, friends who have joined, and a way to invite more.</summary>
internal sealed partial class InviterScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Room is 1060 - 80 = 980, the width between the two margins.
    /// </summary>
    private const float Width = 1060, Height = 840, Side = 40, Room = Width - 2 * Side;

    /// <summary>Offset that leaves room for Nell on the left.</summary>
    private const float Shift = 150;

    /// <summary>
    /// The height is that of the stretched board, which ends at 338 + 374 = 712, just above the
    /// foot at 731. AddBoard starts it smaller.
    /// </summary>
    private const float BoardTop = 338, BoardHeight = 374;

    /// <summary>Size of the rewards for friends, and their distance: the game adds a gap of 17 units.</summary>
    private const float Gift = 126, Pitch = Gift + 17 / Pane.Unit;

    /// <summary>The bar has a mark below each reward, so it begins one distance before the first.</summary>
    private const float BarStart = Side, BarLength = 3 * Pitch, RowMiddle = BarStart + 2 * Pitch;
    /// <summary>
    /// Measured in the panel: the negative place puts Nell left of its edge, and her floor is 10
    /// above its lower end at 840.
    /// </summary>
    private const float NellsPlace = -164, NellsFloor = 830;
    private const string Texts = "InviteAFriend:InviterScreen:";

    public void Add()
    {
        var path = ScenePaths.kFriendInviterScreen;
        var screen = Pane.Screen(path.name!, build.Kit);
        var view = screen.Object.AddComponent<InviterScreen>();
        var panel = screen.Modal("All", Width, Height);
        var modal = view.m_InviterScreenAnimatedModal = panel.Behaviour;
        // Name and bundle must be those under which the scene is stored at the end of this method.
        modal.m_ModalScenePath = new() { m_SceneName = path.name, m_BundleName = path.bundle };
        (modal.m_RemoveOnceHidden, modal.m_AutoShow, modal.SceneObject.IsActive) = (true, true, true);
        // Sizes in a pane are multiplied by Pane.Unit when they are written straight to a
        // transform. Without the factor the shift would be in another measure than the rest.
        panel.Transform.AnchoredPosition += new Vector2(Shift, 0) * Pane.Unit;
        Pane.Localize(panel.Title("Better together", Tone.Teal, 460), Texts + "Title");
        panel.CloseButton().onTapped.Calls(view, v => v.OnCloseButtonClicked);
        AddRow(panel, view);
        AddLast(panel, view);
        AddBoard(panel, view);
        AddFoot(panel, view);
        AddNell(panel, view);
        // Needs the screen as well as the panel, since its windows are to cover the whole screen.
        AddPopups(screen, panel, view);
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>
    /// The "…" stands only until the translation for Texts + id is set. The label is returned so
    /// that callers can keep it or its object.
    /// </summary>
    private static Label Text(Pane pane, string id, TextStyle style, Rect place)
    {
        var label = pane.Label("…", style, place);
        Pane.Localize(label, Texts + id);
        return label;
    }

    /// <summary>
    /// The function passed in picks a method of the view, and the tap then calls that method on
    /// this same view.
    /// </summary>
    private static ButtonAdv Button(ButtonAdv button, string id, InviterScreen view, Func<InviterScreen, Action> pressed)
    {
        Pane.Localize(button, Texts + id);
        button.onTapped.Calls(view, pressed);
        return button;
    }

    /// <summary>
    /// The component sits on the place but turns only the icon, so frame and background keep still.
    /// It does not start by itself.
    /// </summary>
    private static void AddShake(Pane place, Transform icon)
    {
        var shake = place.Object.AddComponent<ShakeGameObject>();
        shake.m_ShakeOnAwake = false;
        shake.m_RotationShake = new() { m_DisplayObject = icon, m_Strength = 12, m_Duration = 1.2f };
    }

    /// <summary>Adds the reward for each friend.</summary>
    private void AddRow(Pane panel, InviterScreen view)
    {
        // The view is a little wider than three rewards with their distances. It is centred on
        // RowMiddle, two distances from the start of the bar, which is where the second of three
        // rewards belongs: they stand over 1, 2 and 3 times Pitch, and the third marks the end of
        // the bar.
        const float size = Gift, width = 3 * Pitch + 30;
        view.m_InstallRewardProgressSubtitle = panel.Label(
            "0/3", TextStyle.Number.Left, new Rect(Side, 48, BarLength + Gift / 2, 44));
        panel.With(art).Picture("icon-friends", BarStart + 38, 178);
        var (content, scroll) = panel.MakeView<ScrollView>(
            "Rewards", new Rect(RowMiddle - width / 2, 94, width, 150), isRow: true);
        // Pivot and anchors in the middle keep the row centred in its view however wide it
        // becomes, so the rewards stay over their marks.
        content.Transform.Pivot = new Vector2(0.5f);
        content.Transform.AnchorMin = content.Transform.AnchorMax = new Vector2(0.5f);
        content.Transform.AnchoredPosition = Vector2.Zero;
        (view.m_InstallRewardNodeScrollArea, view.m_InstallRewardBarRoot) = (scroll, content.Transform);
        // The template for one reward. It stays hidden at the end of this method and is given to
        // the view.
        var reward = content.Middle("Reward", size, size);
        var node = reward.Object.AddComponent<InstallRewardNode>();
        node.m_NodeSize = reward.Transform;
        node.m_ReadyToCollectedBG = reward.Fill("tile-selected");
        // The background is the first image found below the tile, hidden ones included. The tile
        // must contain one, as the result is used without a check.
        var tile = reward.RewardTile(new Rect(0, 0, size, size));
        (node.m_RewardDisplay, node.m_BG) = (tile.Behaviour, tile.Object.FindBelow<Image>(withInactive: true)!);
        // Only the image is switched off. It belongs to the reward's own object, so hiding the
        // object would take the tile and the tick with it.
        node.m_ReadyToCollectedBG.IsEnabled = false;
        node.m_CollectCheckmark = reward.Picture("tick", size - 4, 8, 1.1f);
        node.m_CollectCheckmark.SceneObject.IsActive = false;
        (view.m_InstallRewardNodePrefab, reward.Object.IsActive) = (reward.Object, false);
    }

    /// <summary>Adds a progress bar of friends, with a reward for inviting all at its end.</summary>
    private void AddLast(Pane panel, InviterScreen view)
    {
        // The bar's 246 + 32 = 278 is also the lower end of the tray, 82 + 196, so change these
        // numbers together.
        const float left = 624, size = 140, edge = 5, height = 32;
        var rail = new Rect(BarStart, 246, BarLength, height);
        var bar = panel.Part("Bar", rail);
        bar.Fill("trough");
        // An edge of 5 on each side leaves 22 of the 32 in height. Mask and filling are both made
        // in this size.
        var inside = new Vector2(rail.Width - 2 * edge, height - 2 * edge);
        var mask = bar.Part("Mask", new Rect(edge, edge, inside.X, inside.Y));
        mask.Object.AddComponent<ClipRectangle>();
        // With the pivot in the top left corner, the mask can be widened to the right without
        // moving. The position is then set anew from that corner, with a negative height because
        // up is positive.
        mask.Transform.Pivot = new Vector2(0, 1);
        mask.Transform.AnchoredPosition = new Vector2(edge, -edge) * Pane.Unit;
        // Lies exactly on the mask and has the same pivot, so both can be sized from the same
        // corner.
        var fill = mask.Part("Filling", new Rect(0, 0, inside.X, inside.Y));
        fill.Transform.Pivot = new Vector2(0, 1);
        fill.Transform.AnchoredPosition = Vector2.Zero;
        fill.Fill("filling-green");
        // Comes with the view and is only filled here, like the tooltip, the chalk drawing and the
        // walk further down. Each must exist once the component has been added.
        var progress = view.m_AmazonInstallProgressBar;
        (progress.m_Root, progress.m_Bar, progress.m_BarMask, progress.m_Fill) =
            (bar.Object, bar.Transform, mask.Transform, fill.Transform);
        progress.m_ProgressLabel = panel.Label("…", TextStyle.Body, new Rect(Side, 292, Room, 34));

        // Spans from 602 to 1020, where the right margin begins.
        panel.Tray(new Rect(left - 22, 82, Width - left - Side + 22, 196)).Object.Name = "Last of all";
        var place = panel.Part("Last", new Rect(left, 106, size, size));
        // Reaches 40 past the tile at the sides and 30 above and below.
        place.Light(new Rect(-40, -30, size + 80, size + 60));
        var tile = place.RewardTile(new Rect(0, 0, size, size));
        view.m_MetaIcon = tile.Behaviour;
        AddShake(tile, tile.Behaviour.m_ItemIcon!.Transform);
        var tick = place.Picture("tick", size, 6, 1.3f).SceneObject;
        (view.m_MetaIconCollectedCheckmark, tick.IsActive) = (tick, false);
        // Has the same square as the tile, so the view shows one or the other. The card starts
        // hidden, and has its own shake because the tile's shake turns another icon.
        var card = place.Part("Card", new Rect(0, 0, size, size));
        AddShake(card, card.Picture("icon-gift", size / 2, size / 2, 1.8f).Transform);
        (view.m_AmazonIcon, card.Object.IsActive) = (card.Object, false);
        var info = place.RoundButton(Tone.Teal, "icon-info", size, size - 6, 20);
        info.onTapped.Calls(view, v => v.OnAmazonMomentsInfoButtonClicked);
        view.m_AmazonInfoButton = info.SceneObject;

        // The template for one mark on the bar. The point inside lies half the bar's height lower,
        // at 16, so a mark set on the bar's upper edge appears in its middle.
        var notch = panel.Point("Notch", 0, 0);
        var mark = notch.Object.AddComponent<BarNotch>();
        var on = notch.With(build.Art("track")).Point("Place", 0, height / 2);
        (mark.m_Empty, mark.m_Fill) = (on.Picture("tasting-notch-open", 0, 0, 0.85f), on.Picture("tasting-notch-won", 0, 0, 0.85f));
        (view.m_BarNotchPrefab, notch.Object.IsActive) = (notch.Object, false);
        // Begins 22 after the tile, at 786, and is 220 wide, so it ends 14 before the tray does.
        AddRequirement(panel.Part("Requirement", new Rect(left + size + 22, 82, Width - left - size - 36 - Side, 190)), view);
    }

    /// <summary>
    /// Fills the text beside the last reward with four layers, one for each state: friends missing,
    /// card to come later, ready to take, and code given. The first is visible at the start.
    /// </summary>
    private static void AddRequirement(Pane place, InviterScreen view)
    {
        var (tip, width) = (view.m_InstallRequirementTooltip, place.Size.X);
        var all = new Rect(0, 0, width, 190);
        // Shared by "Take" and "Copy", which lie in different layers and so do not meet.
        var button = new Rect(0, 104, width, 72);
        tip.m_Root = place.Object;
        // Belongs to no layer, so it stays when the state changes. The texts about the card begin
        // at 44, where it ends. "ForAll" and "AllHere" use its space as well, and it starts empty.
        tip.m_TotalDollarLabel = place.Label("", TextStyle.Headline, new Rect(0, 4, width, 40));

        var open = place.Layer("Missing");
        (tip.m_InProgressNode, tip.m_InProgressNodeMetaNode, tip.m_InProgressNodeAmazonNode) = (
            open.Object,
            Text(open, "ForAll", TextStyle.Body, all).SceneObject,
            Text(open, "CardForAll", TextStyle.Body, new Rect(0, 44, width, 140)).SceneObject);

        var later = place.Layer("Later");
        Text(later, "CardLater", TextStyle.Body, new Rect(0, 44, width, 70));
        (tip.m_RedeemInFutureNode, tip.m_RedeemInFutureTimer) = (later.Object, later.Timer(new Rect(0, 120, width, 44), ""));

        // Has two texts for one state, one for the usual reward and one for the card, over a
        // common button. The view holds them apart so that it can show the one that fits.
        var ready = place.Layer("Ready");
        tip.m_ReadyToRedeemNode = ready.Object;
        tip.m_ReadyToRedeemMetaNode = Text(ready, "AllHere", TextStyle.Body, new Rect(0, 10, width, 90)).SceneObject;
        tip.m_ReadyToRedeemAmazonNode = Text(ready, "CardHere", TextStyle.Body, new Rect(0, 44, width, 60)).SceneObject;
        Button(ready.GreenButton("TakeLast", button), "Take", view, v => v.OnRedeemButtonClicked);

        var code = place.Layer("Code");
        tip.m_AmazonRedeemedNode = code.Object;
        tip.m_RedeemCodeLabel = code.Label("CODE", TextStyle.Small.Centred, new Rect(0, 44, width, 56));
        Button(code.GreenButton("Copy", button), "Copy", view, v => v.OnCopyButtonClicked);
        // "Missing" is left out, which makes it the state that is seen first.
        foreach (var state in new[] { later, ready, code })
            state.Object.IsActive = false;
    }

    /// <summary>Adds the list of friends, or instructions while it is empty.</summary>
    private void AddBoard(Pane panel, InviterScreen view)
    {
        // The board starts at 350, which is 24 less than BoardHeight.
        const float small = 350, edge = 22;
        var board = panel.Part("Board", new Rect(Side, BoardTop, Room, small));
        board.With(art).Fill("friends-slate");
        // The pivot goes to the upper edge, and the next line moves the board up by half its
        // height, 175, so it stays where it was. When stretched, it then grows only downwards.
        board.Transform.Pivot = new Vector2(0.5f, 1);
        board.Transform.AnchoredPosition += new Vector2(0, small / 2) * Pane.Unit;
        view.m_Chalkboard = board.Transform;
        // Marks where the stretched board ends, at 712. It hangs on the panel, because a point on
        // the board would move along with it.
        view.m_ChalkboardStretchAnchor = panel.Point("Board's end", Width / 2, BoardTop + BoardHeight).Transform;

        var first = board.Layer("No invitations");
        const float drawn = 400, middle = drawn / 2;
        // (350 - 280) / 2 = 35 centres the drawing in the small board. The mask opens from its
        // left edge, as in AddPopups.
        var mask = first.Part("Mask", new Rect(edge + 34, (small - 280) / 2, drawn, 280));
        mask.Object.AddComponent<ClipRectangle>();
        mask.Transform.Pivot = new Vector2(0, 0.5f);
        mask.Transform.AnchoredPosition -= new Vector2(middle, 0) * Pane.Unit;
        var chalk = view.m_NoInvitesChalkboardAnim;
        (chalk.m_Mask, chalk.m_Image) = (mask.Transform, mask.With(art).Picture("chalk-friends", middle, 140, 1.5f));
        chalk.m_Text = Text(
            first, "NoInvites", TextStyle.Headline.In(Palette.Paper), new Rect(490, 50, Room - 540, small - 100));
        // Both this layer and the one before start hidden, so the board has no text until the view
        // shows one of them.
        var sent = board.Layer("Invitations sent");
        Text(sent, "InvitesSent", TextStyle.Body.In(Palette.Paper), new Rect(80, 40, Room - 160, 240));
        (view.m_InviteMessagingNoInvitesNode, view.m_InviteMessagingSentInvitesNode) = (first.Object, sent.Object);
        (first.Object.IsActive, sent.Object.IsActive) = (false, false);

        // Hangs on the panel and not on the board, so stretching the board leaves it alone. Its
        // height of 374 - 44 = 330 is meant for the stretched board and shows a little more than
        // three rows of 100.
        var (content, scroll) = panel.MakeView<ReferralScrollRect>(
            "Friends", new Rect(Side + edge, BoardTop + edge, Room - 2 * edge, BoardHeight - 2 * edge), isRow: false);
        view.m_ReferralScrollArea = scroll;
        // The template is made inside the list's content, next to where its rows belong.
        view.m_ReferralNodePrefab = AddFriend(content);
    }

    private static void AddFoot(Pane panel, InviterScreen view)
    {
        // The button fills 340 to 720, the middle of the panel, so what stands on the left must
        // end before 340.
        const float top = 731;
        Button(panel.GreenButton("Invite", new Rect(Width / 2 - 190, top, 380, 84)), "Invite", view, v => v.OnInviteFriendButtonClicked);
        var time = panel.Part("Time", new Rect(Side, top + 20, 250, 44));
        time.Picture("icon-clock", 22, 22, 0.9f);
        (view.m_CountdownNode, view.m_CountdownLabel) =
            (time.Object, time.Label("3d 2h", TextStyle.Number.Left, new Rect(52, 0, 198, 44)));
        // Takes the place of the countdown, and ends at 320. The view gets a field for each, to
        // show one of them.
        view.m_NoCountdownNode = Text(
            panel, "SameServer", TextStyle.Small with { Size = 22 }, new Rect(Side, top + 4, 280, 76)).SceneObject;
        // top + 42 is half the height of the Invite button, which puts both on one line.
        var info = panel.RoundButton(Tone.Teal, "icon-info", Width - Side - 40, top + 42, 28);
        info.onTapped.Calls(view, v => v.OnReferralInfoButtonClicked);
        view.m_ReferralInfoButton = info.SceneObject;
    }

    /// <summary>Nell explains what the friend gets.</summary>
    private void AddNell(Pane panel, InviterScreen view)
    {
        // The panel behind Nell reaches from -316 to -12 and down to 856, so it covers her place
        // and ends before the main panel begins.
        const float item = 84, top = 130;
        // Hides the window behind, which may show her too.
        panel.Panel(new Rect(NellsPlace - 152, top, 304, NellsFloor + 26 - top));
        var walk = view.m_PimsyWalkInSequence;
        (walk.m_StartPos, walk.m_EndPos) =
            (panel.Point("Far away", -520, NellsFloor).Transform, panel.Point("Her place", NellsPlace, NellsFloor).Transform);
        // Set at the same point as m_StartPos, -520, so she already stands at the beginning of her
        // walk to -164.
        walk.m_Pimsy = AddFigure(panel.Point("Nell", -520, NellsFloor, 1.36f));

        var all = panel.Point("Bubble", NellsPlace, NellsFloor - 544);
        var bubble = all.Part(ModalMotions.Panel, new Rect(-140, -130, 280, 260));
        walk.m_LocalizedText = bubble.Label("…", TextStyle.Body, new Rect(20, 16, 240, 110));
        // Both are centred in the bubble of 280: 30 + 220 / 2 and 20 + 240 / 2 give 140. The first
        // holds the items, while the second stays empty and gives only its size.
        var (root, room) = (bubble.Part("Items", new Rect(30, 140, 220, item)), bubble.Part("Room", new Rect(20, 140, 240, item)));
        (view.m_SpeechBubbleItemDisplayRoot, view.m_SpeechBubbleItemLayoutSize) = (root.Transform, room.Transform);
        // The tile is the template, not the part around it, so only the tile is hidden.
        var tile = root.Middle("Item", item, item).RewardTile(new Rect(0, 0, item, item));
        (view.m_BubbleItemDisplayPrefab, tile.Object.IsActive) = (tile.Object, false);
        var modal = walk.m_SpeechBubble = all.Object.AddComponent<AnimatedModal>();
        // The bubble is made invisible through its group and stays active, unlike the tip in
        // AddTip, whose object is switched off.
        all.Object.AddComponent<CanvasGroup>().Alpha = 0;
        modal.m_Animator = all.Object.AddComponent<Animator>();
        modal.m_Animator.Data = ModalMotions.Data;
        (modal.m_AutoShow, modal.m_ShowAnimName, modal.m_HideAnimName) = (false, ModalMotions.Showing, ModalMotions.Hiding);
    }

    /// <summary>
    /// Puts Nell's figure on the given point, in a looping idle movement. AddNell and AddPopups
    /// both use it, so a change here shows in both places. The graphic takes no rays and so does
    /// not catch taps.
    /// </summary>
    private SkeletonGraphic AddFigure(Pane place)
    {
        var nell = place.Object.AddComponent<SkeletonGraphic>();
        (nell.Data, nell.StartingAnimation, nell.StartingLoop, nell.TakesRays) =
            (build.Get<NellContent>().Skeleton, NellContent.Idle, true, false);
        place.Object.AddComponent<ManualAvatarEquipsComponent>();
        return nell;
    }
}
