/*
 * Makes the row for a friend and the small windows that the inviter's screen opens. AddFriend
 * builds one hidden row with a layer for each state of a friend, using AddState for what the
 * states have in common, and AddBoard stores that row as the view's template. AddPopups, called
 * last from Add, creates the explanation, the messages, the tip and the card window, and puts them
 * in the view's fields. They start hidden or are modals that the view opens through its handlers.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Friends on the board in each of their states, and small windows over the screen.</summary>
internal sealed partial class InviterScene
{
    private const float RowHeight = 100;

    private static SceneObject AddFriend(Pane list)
    {
        // 980 - 44 = 936, the width of the list in AddBoard, which is Room less an edge of 22 on
        // each side. Change them together.
        const float width = Room - 44, fill = 190;
        var row = list.Part("Friend", new Rect(0, 0, width, RowHeight));
        (row.Transform.AnchorMin, row.Transform.AnchorMax) = (new Vector2(0.5f, 1), new Vector2(0.5f, 1));
        var node = row.Object.AddComponent<ReferralNode>();
        node.m_SizeRect = row.Transform;

        // AddState fills the state object that the node already has, so that object must exist
        // once the component is added.
        var (came, welcome) = AddState(row, "Came", node.m_JustInstalledNode, "JustCame", hasReward: true);
        welcome!.onTapped.Calls(node, n => n.OnInstallRewardClicked);
        // AddState hides each layer it makes. This one is shown again, so a fresh copy of the row
        // has one state visible.
        came.Object.IsActive = true;

        var (stars, gift) = AddState(row, "Stars", node.m_MilestoneNode, null, hasReward: true);
        gift!.onTapped.Calls(node, n => n.OnMilestoneRewardClicked);
        // Lies at 936 - 250 = 686, left of the gift, which begins at 820. The tip from AddTip is a
        // single object for the whole panel, and this point gives it a place in the row.
        node.m_TooltipAnchor = stars.Point("Tip", width - 250, 0).Transform;
        var way = stars.Layer("On the way");
        // The trough is 10 wider than the filling and 10 higher, which leaves a border of 5 all
        // round.
        var bar = way.Part("Bar", new Rect(116, 53, fill + 10, 32));
        bar.Fill("trough");
        var done = bar.Part("Filling", new Rect(5, 5, fill, 22));
        // The pivot goes to the left edge so that a change of width moves only the right end.
        // Moving the pivot alone would shift the filling by half its width, 95, so the next line
        // takes that back.
        done.Transform.Pivot = new Vector2(0, 0.5f);
        done.Transform.AnchoredPosition -= new Vector2(fill / 2, 0) * Pane.Unit;
        done.Fill("filling-honey");
        node.m_MilestoneFill = done.Transform;
        node.m_MilestoneProgressLabel = bar.Label("6/15", TextStyle.On(Tone.Honey, 20) with { Contour = Palette.Ink });
        node.m_ProgressDurationLabel = way.Label("3d 2h", TextStyle.Number.Left, new Rect(336, 49, 140, 40));
        // Takes the place of the bar once the stars are earned. Both layers lie in the same state,
        // so name and gift stay as they are.
        var ready = stars.Layer("There");
        Text(ready, "StarsEarned", TextStyle.Body.Left, new Rect(116, 48, 600, 44));
        (node.m_MilestoneInProgressNode, node.m_MilestoneReadyToCollectNode) = (way.Object, ready.Object);

        AddState(row, "Done", node.m_CompletedNode, "AtHome", hasReward: false);
        AddState(row, "Late", node.m_MilestoneExpiredNode, "TooLate", hasReward: false);
        // The row is only a template and stays hidden itself.
        row.Object.IsActive = false;
        return row.Object;
    }

    /// <summary>
    /// Builds what the states share: card, picture, name, and on request a line of text and a gift.
    /// Reward is null when hasReward is false, so callers may use it without a check only where
    /// they passed true.
    /// </summary>
    private static (Pane Look, ButtonAdv? Reward) AddState(
        Pane row, string name, ReferralNode.NodeState state, string? text, bool hasReward)
    {
        const float size = 72;
        var look = row.Layer(name);
        look.Object.IsActive = false;
        look.Card(new Rect(4, 4, row.Size.X - 8, RowHeight - 8));
        state.m_Root = look.Object;
        state.m_PlayerIcon = look.LatePicture(new Rect(22, 12, 76, 76));
        var label = look.Label("Skipper", TextStyle.Headline.Left, new Rect(116, 6, 560, 46));
        // With tags off, markup in a friend's name is shown as it is written.
        label.Block.HasTags = false;
        state.m_PlayerNameLabels = [label];
        // "Stars" passes null because its line changes between a bar and a text, which AddFriend
        // adds itself.
        if (text is not null)
            Text(look, text, TextStyle.Body.Left, new Rect(116, 48, 600, 44));
        if (!hasReward)
            return (look, null);
        // 936 - 72 - 44 = 820, so the gift ends 44 before the right end of the row.
        var place = look.Part("Gift", new Rect(row.Size.X - size - 44, 11, size, size));
        var tile = place.RewardTile(new Rect(0, 0, size, size));
        state.m_RewardDisplay = tile.Behaviour;
        AddShake(tile, tile.Behaviour.m_ItemIcon!.Transform);
        // The whole square becomes the button, with the tile inside it.
        return (look, place.AsButton());
    }

    /// <summary>
    /// Windows added to the screen stay in its middle, while those added to the panel follow the
    /// panel's shift to the right.
    /// </summary>
    private void AddPopups(Pane screen, Pane panel, InviterScreen view)
    {
        AddTip(panel, view);
        const float width = 620, room = width - 100;
        var info = screen.Modal("How it works", width, 560);
        (view.m_ReferralInfoPopUpNode, view.m_InfoAnimatedModal) = (info.Behaviour.SceneObject, info.Behaviour);
        info.With(art).Part("Slate", new Rect(50, 50, room, 380)).Fill("friends-slate");
        var mask = info.Part("Mask", new Rect(width / 2 - 192, 72, 384, 225));
        mask.Object.AddComponent<ClipRectangle>();
        // As with the filling in AddFriend, the pivot moves left and half the width, 192, is taken
        // off, so the mask opens from its left edge while the drawing stays in place.
        mask.Transform.Pivot = new Vector2(0, 0.5f);
        mask.Transform.AnchoredPosition -= new Vector2(192, 0) * Pane.Unit;
        var chalk = view.m_InfoPopUpChalkboardAnim;
        (chalk.m_Mask, chalk.m_Image) = (mask.Transform, mask.With(art).Picture("chalk-friends", 192, 112, 1.5f));
        chalk.m_Text = Text(info, "Info", TextStyle.Body.In(Palette.Paper), new Rect(100, 290, room - 100, 124));
        Button(info.GreenButton("Ok", new Rect(190, 448, width - 380, 78)), "Ok", view, v => v.OnInfoPopUpOKButtonClicked);
        info.BackKey().Calls(view, v => v.OnInfoPopUpOKButtonClicked);

        var over = AddMessage(screen, "Time is up", "CampaignOver");
        Button(over.GreenButton("Ok", new Rect(180, 180, 240, 78)), "Ok", view, v => v.OnCampaignExpiredPopUpOKButtonClicked);
        over.BackKey().Calls(view, v => v.OnCampaignExpiredPopUpOKButtonClicked);
        // AddMessage returns the inner panel, but the hidden object is the layer around it, which
        // also holds the dimming. The view needs that parent: switching the panel alone would show
        // nothing.
        view.m_CampaignExpiredPopUpNode = over.Object.Parent!;
        var address = AddMessage(screen, "Address", "EmailReminder");
        Button(address.CreamButton("Later", new Rect(40, 180, 250, 78)), "Later", view, v => v.OnEmailReminderPopUpCloseButtonClicked);
        // Back means "Later" here, never "Yes".
        address.BackKey().Calls(view, v => v.OnEmailReminderPopUpCloseButtonClicked);
        Button(address.GreenButton("Yes", new Rect(310, 180, 250, 78)), "Yes", view, v => v.OnEmailReminderPopUpConfirmButtonClicked);
        view.m_EmailReminderForInstallRewardCollectPopUpNode = address.Object.Parent!;
        view.m_EmailConnectModalAnchor = panel.Point("Address window", Width / 2, Height / 2).Transform;
        var nell = panel.Point("Nell at the address", Width / 2 - 430, Height / 2 + 290, 1.2f);
        // The figure is a child of the point, so the group added to the point covers it as a
        // whole.
        AddFigure(nell.Point("Figure", 0, 0));
        view.m_EmailReminderPimsyNode = nell.Object.AddComponent<CanvasGroup>();
        nell.Object.IsActive = false;
        view.m_AmazonInfoPopUp = new CardInfo(screen).Add(AmazonInfoPopUp.LegalInfoType.IAF);
    }

    /// <summary>Task of the friend, shown beside the gift.</summary>
    private static void AddTip(Pane panel, InviterScreen view)
    {
        var all = panel.Point("Milestone", 0, 0);
        // Centred over the point and ending 4 above it. The name ModalMotions.Panel goes with
        // ModalMotions.Data, as it does in AddNell, so keep the two together.
        var tip = all.Part(ModalMotions.Panel, new Rect(-200, -100, 400, 96));
        tip.Fill("tag-paper");
        view.m_MilestoneTargetLabel = tip.Label("…", TextStyle.Body, new Rect(16, 8, 368, 80));
        var modal = view.m_MilestoneTooltip = all.Object.AddComponent<AnimatedModal>();
        all.Object.AddComponent<CanvasGroup>();
        modal.m_Animator = all.Object.AddComponent<Animator>();
        modal.m_Animator.Data = ModalMotions.Data;
        (modal.m_AutoShow, modal.m_ShowAnimName, modal.m_HideAnimName) = (false, ModalMotions.Showing, ModalMotions.Hiding);
        // Hidden as an object, and with m_AutoShow off it waits until it is asked for.
        all.Object.IsActive = false;
    }

    /// <summary>
    /// Adds a dimmed layer with a panel of 600 by 290. The text ends at 170, which leaves the
    /// callers room for buttons at 180.
    /// </summary>
    private static Pane AddMessage(Pane screen, string name, string text)
    {
        var all = screen.Layer(name);
        all.Dim(0.55f);
        var panel = all.Middle("Panel", 600, 290);
        panel.Fill("panel");
        Text(panel, text, TextStyle.Body, new Rect(40, 30, 520, 140));
        all.Object.IsActive = false;
        return panel;
    }
}
