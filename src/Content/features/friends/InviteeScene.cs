/*
 * Builds the screen an invited friend sees, and wires it to an InviteeScreen component. Add makes
 * the window, then AddFriend fills the top with the inviter's picture and name, while AddGift and
 * AddStars each add a tray to a common part below. Each of these stores what it makes in the
 * view's fields, and the buttons call back into the view. The finished screen goes into the bundle
 * last.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Gift for the invited friend, with the rewards of the first stars beside it.</summary>
internal sealed class InviteeScene(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Part is the width of one tray. Two trays with 40 between them take 840, which leaves 60 on
    /// either side of a window of 960.
    /// </summary>
    private const float Width = 960, Height = 660, Part = 400;

    public void Add()
    {
        var path = ScenePaths.kFriendInviteeScreen;
        var screen = Pane.Screen(path.name!, build.Kit);
        var view = screen.Object.AddComponent<InviteeScreen>();
        var panel = screen.OpenWindow(Width, Height);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("From your friend", Tone.Teal, 480), "InviteeScreen:Title");
        var close = panel.CloseButton();
        close.onTapped.Calls(view, v => v.OnCloseButtonClicked);
        view.m_CloseButton = close.SceneObject;
        // The back key has its own handler in the view, apart from that of the close button.
        screen.BackKey().Calls(view, v => v.OnBackPressed);
        AddFriend(panel, view);
        // Both trays hang in this part, so moving it moves them together.
        var gifts = panel.Middle("Gifts", Width, 400);
        gifts.Hang(new Vector2(0.5f), new Vector2(0, 90));
        AddGift(gifts, view);
        AddStars(gifts, view);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddFriend(Pane panel, InviteeScreen view)
    {
        panel.With(build.Art("friends/invitee")).Picture("postcard", 170, 120, 0.9f, -6);
        view.m_InviterMementoIcon = panel.LatePicture(new Rect(300, 76, 84, 84));
        view.m_InviterName = panel.Label("Skipper", TextStyle.Headline.Left, new Rect(396, 70, 500, 44));
        // With tags off, markup in a player's name is shown as it is written.
        view.m_InviterName.Block.HasTags = false;
        Pane.Localize(
            panel.Label("has invited you", TextStyle.Body.Left, new Rect(396, 114, 500, 50)), "InviteeScreen:Text");
    }

    /// <summary>Adds the gift, which is centred until it is taken.</summary>
    private static void AddGift(Pane panel, InviteeScreen view)
    {
        const float side = 154, middle = (Part - side) / 2;
        var gift = panel.Middle("Gift", Part, 400);
        // -400 / 2 - 20 = -220, the mirror of the offset in AddStars. The gap of 40 between the
        // trays comes from the 20 in each.
        gift.Hang(new Vector2(0.5f), new Vector2(-Part / 2 - 20, 0));
        // The view gets the transform of the whole tray, so it can move the gift with both of its
        // layers.
        view.m_InstallRewardNode = gift.Transform;
        gift.Tray(new Rect(0, 0, Part, 400));
        // Alone, it has all the room.
        const float room = Width - 120, left = (Part - room) / 2;
        var open = gift.Layer("To take");
        // Here room is 840 and left is (400 - 840) / 2 = -220, so the stage reaches 220 past the
        // tray on each side, as wide as both trays with their gap.
        open.Stage(new Rect(left, 0, room, 400));
        open.Confetti(new Rect(left + 30, 30, room - 60, 330), 22);
        Pane.Localize(open.Label("For a good start", TextStyle.Headline, new Rect(20, 20, Part - 40, 70)), "InviteeScreen:Gift");
        open.Light(new Rect(60, 80, Part - 120, 200));
        view.m_InstallRewardItemDisplay = open.RewardTile(new Rect(middle, 108, side, side)).Behaviour;
        var take = open.GreenButton("Take it", new Rect(70, 296, Part - 140, 80));
        Pane.Localize(take, "InviteeScreen:Take");
        take.onTapped.Calls(view, v => v.OnCollectInstallRewardButtonPressed);
        // Title and tile repeat the places they have in the layer above, so nothing jumps when the
        // view changes from one to the other. Keep the two in step.
        var taken = gift.Layer("Taken");
        Pane.Localize(taken.Label("For a good start", TextStyle.Headline, new Rect(20, 20, Part - 40, 70)), "InviteeScreen:Gift");
        view.m_InstallRewardCollectedItemDisplay = taken.RewardTile(new Rect(middle, 108, side, side)).Behaviour;
        // 123 + 154 = 277 is the right edge of the tile.
        taken.Picture("tick", middle + side, 112, 1.3f);
        Pane.Localize(taken.Label("You have it", TextStyle.Body, new Rect(20, 300, Part - 40, 70)), "InviteeScreen:Taken");
        (view.m_CollectInstallRewardSpeechBubble, view.m_InstallRewardCollectedSpeechButton) = (open.Object, taken.Object);
        // The view's two fields hold whole layers, though their names speak of a bubble and a
        // button. The layer with the gift still to take is the one that starts visible.
        taken.Object.IsActive = false;
    }

    private static void AddStars(Pane panel, InviteeScreen view)
    {
        const float side = 130, middle = (Part - side) / 2;
        var stars = panel.Middle("Stars", Part, 400);
        stars.Hang(new Vector2(0.5f), new Vector2(Part / 2 + 20, 0));
        view.m_ProgressRewardFrame = stars.Transform;
        stars.Tray(new Rect(0, 0, Part, 400));
        Pane.Localize(
            stars.Label("For your first stars", TextStyle.Headline, new Rect(20, 20, Part - 40, 70)), "InviteeScreen:Stars");
        view.m_MilestoneRewardItemDisplay = stars.RewardTile(new Rect(middle, 100, side, side)).Behaviour;
        var tick = stars.Picture("tick", middle + side, 104, 1.3f).SceneObject;
        // The sample filling of 0.4 agrees with the sample text below, as 6 / 15 = 0.4.
        view.m_ProgressBarSlider = stars.ProgressBar(Tone.Honey, new Rect(50, 244, Part - 100, 36), 0.4f);
        view.m_ProgressText = stars.Label(
            "6/15", TextStyle.On(Tone.Honey, 24) with { Contour = Palette.Ink }, new Rect(50, 242, Part - 100, 40));
        // This button, the next one and the text after them share the band from about 296 to 380.
        // The view gets a field for each of the three.
        var earn = AddButton(stars.TealButton("Earn stars", new Rect(70, 300, Part - 140, 76)), "Earn", v => v.OnEarnButtonPressed);
        // Uses the same text key as the button in AddGift, "InviteeScreen:Take", but its object
        // gets a name of its own, TakeStars.
        var take = AddButton(
            stars.GreenButton("Take it", new Rect(70, 300, Part - 140, 76)), "Take", v => v.OnCollectMilestoneRewardButtonPressed);
        (take.Name, take.IsActive) = ("TakeStars", false);
        var over = stars.Label("Time is up", TextStyle.Body, new Rect(20, 296, Part - 40, 84));
        Pane.Localize(over, "InviteeScreen:Over");
        (view.m_EarnStarsButton, view.m_CollectMilestoneButton) = (earn, take);
        (view.m_MilestoneCollectedCheckmark, view.m_CampaignExpiredText) = (tick, over.SceneObject);

        // Returns the object and not the button, because the view's fields for these two hold
        // scene objects.
        SceneObject AddButton(ButtonAdv button, string id, Func<InviteeScreen, Action> pressed)
        {
            Pane.Localize(button, $"InviteeScreen:{id}");
            button.onTapped.Calls(view, pressed);
            return button.SceneObject;
        }
    }
}
