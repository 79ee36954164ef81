/*
 * Builds the panel of a level and the leaderboard card beside it, and hands their parts to
 * VVELevelSelectModal through its fields. Add makes the board first and then the panel on the same
 * middle pane, so that the panel lies over it. The boost slots, the flight of the energy icon and
 * the two motions follow once the panel they need exists. Board and cover are left inactive, and
 * the panel starts at scale zero, so nothing of them shows until the modal or its animator acts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Details of a level before it is played. For a milestone its leaderboard slides out.</summary>
internal sealed class SupperPanel(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 620, Height = 540;
    /// <summary>
    /// Goes both to the slots and to the point that holds their row, so the two have to agree.
    /// </summary>
    private const float BoostScale = 0.75f;

    private readonly BoostSlots m_Boosts = new(bundle, build.Kit, build.Art(LevelsContent.Signs), BoostScale);

    /// <param name="energy">Icon of the energy counter.</param>
    public void Add(Pane screen, VVELevelSelectModal modal, SceneObject energy)
    {
        var middle = screen.Middle("Level", 0, 0);
        AddBoard(middle, modal);
        // Two nested objects keep two movements apart: the modal gets the outer place to shift
        // sideways, while the animator scales only the panel inside it. On one object, the clips
        // and the shift would be harder to combine.
        var place = middle.Point("Panel place", 0, 0);
        var panel = place.Part("Panel", new Rect(-Width / 2, -Height / 2, Width, Height));
        // Hides the panel until the clip "ModalIn" scales it up; the empty clip "Stay" leaves this
        // value alone.
        panel.Transform.LocalScale = Vector3.Zero;
        panel.Fill("panel");
        panel.Object.AddComponent<TouchArea>();
        modal.m_MainModal = place.Transform;
        modal.m_LevelNumber = [panel.Title("Level 1", Tone.Grape, 320)];
        panel.CloseButton().onTapped.Calls(modal, m => m.CloseLevelIntroModal);

        var goal = panel.Card(new Rect(50, 62, Width - 100, 184));
        var supper = goal.With(build.Art("supper"));
        supper.Picture("club-table-open", 118, 146);
        // The prize stands on the table until it is won.
        var prize = goal.Part("Prize", new Rect(66, 26, 104, 104));
        prize.LatePicture(new Rect(4, 0, 96, 96));
        prize.Pill("300", 112, 66);
        prize.PrizeInfo();
        // The whole prize is handed over, so picture, pill and info can be shown or hidden as one.
        modal.m_StarRewards = [prize.Object];
        modal.m_ScoreToBeatPPImage = goal.LatePicture(new Rect(222, 54, 76, 76));
        modal.m_ScoreToBeatName =
            goal.Label("Goal for this shift", TextStyle.Caption.Left, new Rect(226, 14, Width - 346, 44));
        // The three labels share a right edge at 500, 20 before the edge of the card: here 312 +
        // (620 - 432) = 500, and for the other two 226 + (620 - 346) = 500.
        modal.m_PPTargetText =
            goal.Label("500", TextStyle.Headline.Left with { Size = 60 }, new Rect(312, 52, Width - 432, 80));
        modal.m_Length = goal.Label("in 3:20 min", TextStyle.Caption.Left, new Rect(226, 130, Width - 346, 40));

        var boosts = panel.Point("Boosts", Width / 2, 325, BoostScale);
        m_Boosts.AddRow(boosts, 0, 0);
        // Has to follow AddRow, because it collects the slots from the objects that AddRow made.
        // Inactive ones count too, or slots that start hidden would be missing from the modal.
        modal.m_BoostPackageSlots = [.. boosts.Object.FindAllBelow<BoostPackageSlot>(withInactive: true)];
        StoreButton.Add(panel, Width / 2 + 210, Height - 99).onTapped.Calls(modal, m => m.OnStoreButtonClicked);

        // The button spans 160 to 460 across and 410 to 496 down, so its middle is at (310, 453).
        // The energy flies to a point 66 to the right of that at the same height, given below as
        // Height - 87; move both together.
        var (play, price) = panel.BuyButton(
            Tone.Green, "Play", "5", new Rect(Width / 2 - 150, Height - 130, 300, 86), "icon-energy");
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(modal, m => m.OnPlayButtonClicked);
        modal.m_PlayButtonEnergyText = price;
        AddMotions(screen, panel, modal);
        (modal.m_flyingEnergyTarget, modal.m_PlayButtonEnergyAnimation) = new EnergySpending(bundle, build.Kit).Add(
            panel, new Vector2(Width / 2 + 66, Height - 87), energy, screen.Layer("Flying").Object);
        // With the title and the close button, which stick out.
        modal.m_PanelCover = panel.Part("Cover", new Rect(-50, -50, Width + 100, Height + 100)).Object;
        // Catches touches in place of the controls while it is active. It is added after them in
        // order to lie on top.
        modal.m_PanelCover.AddComponent<TouchArea>();
        modal.m_PanelCover.IsActive = false;
        // Added to the screen and not to the panel, so the panel's scaling and its cover do not
        // affect it.
        m_Boosts.AddPurchase(screen);
    }

    private void AddBoard(Pane middle, VVELevelSelectModal modal)
    {
        // Too narrow for prizes, which are for the whole event's leaderboard, not for that of a level.
        const float width = 590, height = 520;
        // The board's centre is 345 left of the middle. With the panel shifted by 325 to the
        // right, the board spans -640 to -50 and the panel 15 to 635, which leaves a gap of 65.
        // Check this sum when a width or an offset changes.
        var board = middle.Point("Board place", -345, 0);
        var card = board.Part("Board", new Rect(-width / 2, -height / 2, width, height));
        card.Fill("panel");
        Pane.Localize(card.Title("Best at this supper", width: 470), "supper:best");
        var list = build.Get<BoardsContent>().Parts.AddPanel(card, new Rect(20, 56, width - 40, height - 76), isGlobal: false);
        Pane.Localize(
            card.Label("Big suppers have medals, just for fame.", TextStyle.Caption.Centred, new Rect(20, height - 60, width - 40, 40)),
            "supper:medals");
        modal.m_EventLeaderboard = list.Behaviour;
        modal.m_EventLeaderboardPlace = board.Object;
        // The same -345 as in the board's point above, converted from pane units to those of the
        // scene. The two must stay equal.
        modal.m_EventLeaderboardOffset = new Vector2(-345, 0) * Pane.Unit;
        modal.m_MainModalOffset = new Vector2(325, 0) * Pane.Unit;
        board.Object.IsActive = false;
    }

    private void AddMotions(Pane screen, Pane panel, VVELevelSelectModal modal)
    {
        // Each name serves as both state and trigger, so setting the trigger "ModalIn" enters the
        // state "ModalIn".
        const string comes = "ModalIn", goes = "ModalOut";
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // The panel grows from 0.7 to 1.04 in 160 ms, settles at 1 by 260, and the modal is told
        // at 280, when nothing moves any more. Leaving sets the scale to zero at once and tells
        // the modal 20 ms later. The clips are drafted from the screen's object, which also
        // carries the animator, so the panel has to stay below it.
        modal.m_Animator.Data = bundle.Add("supper_panel", new AnimatorData()
            .AddState("Stay", new ClipDraft(screen.Object).Finish())
            .AddState(comes, new ClipDraft(screen.Object).Scale(panel.Object, (0, 0.7f), (160, 1.04f), (260, 1))
                .Call(280, modal, m => m.OnModalInCompletedVVE).Finish())
            .AddState(goes, new ClipDraft(screen.Object).Scale(panel.Object, (0, 0))
                .Call(20, modal, m => m.OnModalOutCompletedVVE).Finish())
            .OnTrigger(comes, comes).OnTrigger(goes, goes));
    }
}
