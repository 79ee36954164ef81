/*
 * Builds the window that explains gift cards and wires it to an AmazonInfoPopUp component.
 * AddScene makes a screen of its own for it, while Add can also be given a Pane that already
 * exists, as InviterScene does. Add creates the window, then fills the component's fields with
 * three layers and the email texts, and leaves it to that component to choose what is seen.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Explanation of a partner's gift cards, over another screen or as its own.</summary>
internal sealed class CardInfo(Pane screen)
{
    private const float Width = 640, Side = 50, Room = Width - 2 * Side;
    /// <summary>
    /// AddText puts its id after this, so "Email" becomes
    /// InviteAFriend:InviterScreen:AmazonInfoPopUp:Email.
    /// </summary>
    private const string Texts = "InviteAFriend:InviterScreen:AmazonInfoPopUp:";

    public static void AddScene(ContentBuild build)
    {
        var path = ScenePaths.kAmazonMomentsInfoPopup;
        var screen = Pane.Screen(path.name!, build.Kit);
        // The result is not needed here, as the component already hangs on the screen that goes
        // into the bundle.
        new CardInfo(screen).Add(AmazonInfoPopUp.LegalInfoType.EpisodeQuest);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    public AmazonInfoPopUp Add(AmazonInfoPopUp.LegalInfoType about)
    {
        var holder = screen.Layer("Cards");
        var info = holder.Object.AddComponent<AmazonInfoPopUp>();
        var panel = holder.Modal("Card info", Width, 560);
        (info.m_AnimatedModal, info.m_MomentRewardLegalInfoType) = (panel.Behaviour, about);
        Pane.Localize(panel.Title("Gift cards", width: 420), "AmazonMomentsModal:Title");
        panel.CloseButton().onTapped.Calls(info, i => i.OnCloseButtonClicked);

        var usual = panel.Layer("While they last");
        info.m_OutOfSuppliesDescLabel = usual.Label("…", TextStyle.Body, new Rect(Side, 60, Room, 170));
        info.m_PimsySpeechBubbleFriendCountLabel = usual.Label("…", TextStyle.Headline, new Rect(Side, 236, Room, 80));
        info.m_WhileSuppliesLastNode = usual.Object;
        (info.m_RanOutOfAmazonRewardsNode, info.m_OutOfAmazonMoneyReward) = AddEnd("RanOut");
        (info.m_RanOutOfAmazonRewardsButAlreadyClaimedPrizeNode, info.m_OutOfAmazonMoneyButAlreadyClaimedReward) = AddEnd("Claimed");

        // Both email texts take this rectangle, from 330 to 410 and above the button at 430, so
        // only one can be read at a time.
        var place = new Rect(Side, 330, Room, 80);
        info.m_EmailReminderTextLabel = AddText(panel, "Email", place);
        info.m_EmailLinkedTextLabel = AddText(panel, "EmailLinked", place);
        var email = panel.GreenButton("Address", new Rect(170, 430, Width - 340, 80));
        Pane.Localize(email, "SettingsMenu:Email");
        email.onTapped.Calls(info, i => i.OnEmailReminderPopUpConfirmButtonClicked);
        return info;

        (SceneObject Look, RewardDisplay Reward) AddEnd(string name)
        {
            // The name serves twice, for the layer and as the id of its text.
            var look = panel.Layer(name);
            AddText(look, name, new Rect(Side, 60, Room, 110));
            // 640 / 2 - 60 = 260 centres the tile of 120 in the window.
            return (look.Object, look.RewardTile(new Rect(Width / 2 - 60, 184, 120, 120)).Behaviour);
        }
    }

    private static Label AddText(Pane pane, string id, Rect place)
    {
        var label = pane.Label("…", TextStyle.Body, place);
        Pane.Localize(label, Texts + id);
        return label;
    }
}
