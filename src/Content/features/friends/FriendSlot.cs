/*
 * Builds the entry that leads to friend invitations and returns it as a template kept in the given
 * bundle. Make adds an InviteFriendsEventSlot, then hands it the pieces it works with: two text
 * layers, the timer, the button and the badge. The button calls back into that same component.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Entry for inviting friends in the list of events.</summary>
internal sealed class FriendSlot(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 912, Height = 170;

    public SceneObject Make()
    {
        var slot = Pane.Template("InviteFriendsSlot", build.Kit, Width, Height);
        // With pivot and anchors in the top left corner, a position given to the entry is the
        // place of that corner.
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        var view = slot.Object.AddComponent<InviteFriendsEventSlot>();
        view.m_SlotBoundsRect = slot.Transform;
        view.m_CanvasGroup = slot.Object.AddComponent<CanvasGroup>();
        slot.Card(new Rect(4, 8, Width - 12, Height - 20));
        var feet = slot.Point("Nell", 74, 144, 0.46f);
        view.m_Pimsy = feet.Object.AddComponent<SkeletonGraphic>();
        // The graphic below takes no rays, so Nell does not catch taps.
        view.m_Pimsy.Data = build.Get<NellContent>().Skeleton;
        (view.m_Pimsy.StartingAnimation, view.m_Pimsy.StartingLoop, view.m_Pimsy.TakesRays) = (TalkMovements.Listen, true, false);
        view.m_Pimsy.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        Pane.Localize(
            slot.Label("Better together", TextStyle.Headline.Left, new Rect(146, 22, 480, 48)), "InviteAFriend:Slot:Title");

        var usual = slot.Layer("Usual");
        Pane.Localize(
            usual.Label("Invite a friend", TextStyle.Body.Left, new Rect(146, 72, 480, 70)), "InviteAFriend:Slot:Text");
        // Its texts use the same band as the usual one, 72 to 142, so the view must show one layer
        // or the other. This one starts hidden.
        var news = slot.Layer("New friends");
        // The number begins the sentence, beside its two lines.
        view.m_NewNeighborNumLabel =
            news.Label("1", TextStyle.TitleOn(Tone.Teal, 52), new Rect(140, 72, 44, 70));
        // The number ends at 140 + 44 = 184 and the words begin at 192. To make room for a wider
        // number, change both rectangles.
        view.m_NewNeighorLabel = news.Label("friend has come", TextStyle.Body.Left, new Rect(192, 72, 432, 70));
        (view.m_DefaultNode, view.m_PendingNode, news.Object.IsActive) = (usual.Object, news.Object, false);

        var time = slot.Part("Time", new Rect(Width - 250, 14, 200, 36));
        time.Picture("icon-clock", 22, 18, 0.8f);
        (view.m_TimerNode, view.m_TimerDurationLabel) =
            (time.Object, time.Label("3d 2h", TextStyle.Number.Left, new Rect(48, 0, 150, 36)));
        var go = slot.TealButton("Go", new Rect(Width - 268, 54, 230, 78));
        Pane.Localize(go, "InviteAFriend:Slot:Go");
        go.onTapped.Calls(view, v => v.OnSlotClicked);
        view.m_SlotButton = go;
        // The badge reaches from 820 to 904, which is also where the card ends (4 + 900).
        view.m_NotificationBadgeController = slot.Part("News", new Rect(Width - 92, 2, 84, 84)).CountBadge();
        return bundle.Add(slot.Object.Name, slot.Object);
    }
}
