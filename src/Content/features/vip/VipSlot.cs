/*
 * Builds the slot for the list of events as a template with a card, venue, title, timer and
 * button, and wires them to a VIPEventSlot. Make does the layout and adds the result to the
 * bundle. The rewards are left open: MakeFlag supplies one hidden sample, and a row of empty
 * points marks the places for the levels.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Slot of Mabel's table in the list of events.</summary>
internal sealed class VipSlot(ContentBuild build, BundleDraft bundle, Artwork art)
{
    private const float Width = 912, Height = 170;
    private const int Levels = 5;

    public SceneObject Make()
    {
        var slot = Pane.Template("VIPEventSlot", build.Kit, Width, Height);
        // Pivot and both anchors lie in the upper left corner, so a position counts from there and
        // the slot keeps its size when the list is resized.
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        var view = slot.Object.AddComponent<VIPEventSlot>();
        view.m_Transform = slot.Transform;
        view.m_CanvasGroup = slot.Object.AddComponent<CanvasGroup>();
        slot.Card(new Rect(4, 8, Width - 8, Height - 20));
        view.m_VenueIcon = slot.Part("Venue", new Rect(22, 26, 104, 104)).Object.AddComponent<Image>();
        (view.m_VenueIcon.KeepsAspect, view.m_VenueIcon.TakesRays) = (true, false);
        var signs = build.Art(LevelsContent.Signs);
        view.m_VenueIcons = [signs.SpriteOf("diner"), signs.SpriteOf("pizzeria"), signs.SpriteOf("hotel")];
        slot.With(art).Picture("icon-vip-star", 118, 38, 0.62f);
        Pane.Localize(slot.Label("Mabel's table", TextStyle.Headline.Left, new Rect(146, 18, 264, 44)), "vip:title");
        view.m_VenueDescriptionText = slot.Label("Nell’s Diner", TextStyle.Caption, new Rect(416, 24, 190, 34));
        // The points below run from 190 to 542 in steps of 88, which leaves 24 between tiles of 64
        // and ends before the button at 644.
        view.m_RewardFlagPrefab = MakeFlag(slot);
        view.m_RewardFlagLocations =
            [.. Enumerable.Range(0, Levels).Select(i => slot.Point($"Level {i + 1}", 190 + i * 88, 106).Object)];

        var time = slot.Part("Time", new Rect(Width - 290, 10, 260, 36));
        time.Picture("icon-clock", 22, 18, 0.8f);
        view.m_TimerText = time.Label("Ends in 3d 2h", TextStyle.Number.Left, new Rect(48, 0, 212, 36));
        view.m_TimerContainer = time.Object;
        var go = slot.TealButton("Go", new Rect(644, 60, 244, 84));
        Pane.Localize(go, "VIPEventSlot:Go");
        go.onTapped.Calls(view, v => v.OnActionButtonPressed);
        view.m_ActionButtonContainer = go.SceneObject;
        return bundle.Add(slot.Object.Name, slot.Object);
    }

    private SceneObject MakeFlag(Pane slot)
    {
        const float size = 64;
        var flag = slot.Point("Flag", 0, 0);
        var view = flag.Object.AddComponent<VIPEventSlotRewardFlag>();
        // Starts at minus half its size, so the tile is centred on the point and the locations can
        // name centres.
        var reward = flag.Part("Reward", new Rect(-size / 2, -size / 2, size, size));
        reward.Fill("tile");
        reward.LatePicture(new Rect(8, 8, size - 16, size - 16));
        reward.Pill("400", size + 8, size - 18);
        view.m_Reward = reward.Object;
        var won = flag.With(art).Picture("vip-flag", -14, 30, 0.6f);
        (view.m_Flag, won.SceneObject.IsActive) = (won.SceneObject, false);
        // The sample is a child of the slot itself and would otherwise show up in it. The flag for
        // a won level is switched separately inside.
        flag.Object.IsActive = false;
        return flag.Object;
    }
}
