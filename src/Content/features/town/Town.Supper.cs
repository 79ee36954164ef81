/*
 * Builds the supper club's glasshouse with its door, lock, countdown sign and a potted palm as a
 * prize. The entrance and the sign both lead to the same VVEEventMainBuildingButton, through the
 * local function LetEnter. That button and the component that dims the closed house share the one
 * door animation that AddDoor returns, so both act on the same door.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Glasshouse of the supper club, and the prizes won there.</remarks>
internal sealed partial class Town
{
    private const int SupperClub = 3;

    private void AddSupperClub(Artwork art)
    {
        var area = SceneObject.Draft("Supper club", Root);
        var garden = area.AddComponent<MapVVEEventArea>();
        // The club covers the whole screen. Whoever leaves it finds the town as usual.
        (garden.eventId, garden.uiZoomCenter, garden.uiZoomOrthoSize) = (SupperClub, FirstPlace, FirstZoom);
        var house = Spot("Glasshouse", area, 610, 478, 1.08f);
        // Keeps the sorting orders of the wall and the door, which has order 1, within the house.
        house.AddComponent<SortingGroup>();
        var sprite = m_Art.SpriteOf("glasshouse");
        var wall = house.AddComponent<SpriteRenderer>();
        wall.Sprite = sprite;
        Outline(house, sprite);
        LetGive(house, PokeSound);

        // A child with the outline of the whole house, so that its condition and button stay apart
        // from the wall and from the house's own reaction to taps.
        var entrance = Spot("Entrance", house, 0, 0);
        Outline(entrance, sprite);
        entrance.AddComponent<VVEActiveMapCondition>();
        var way = entrance.AddComponent<VVEEventMainBuildingButton>();
        LetEnter(entrance);
        way.m_SkeletonAnimation = AddDoor(house);

        var dim = house.AddComponent<VVEEventAreaOpenCloseDim>();
        (dim.m_SpriteRenderers, dim.m_SkeletonAnimation) = ([wall], way.m_SkeletonAnimation);
        dim.m_ClosedColor = new Colour(0.72f, 0.74f, 0.82f);
        dim.m_lockIcon = Attach(house, "door-lock", 0, 0).SceneObject;
        dim.m_lockIcon.AddComponent<StoryFader>();
        // The lock takes the outline of the whole house, not of its small drawing. It has no
        // MapGenericButton, so AnswerWhileLocked copies no priority and the reaction keeps its
        // default.
        Outline(dim.m_lockIcon, sprite);
        AnswerWhileLocked(dim.m_lockIcon, FeatureUnlockType.VVEEvents, "supper:title");
        LetEnter(AddClock(area, house));
        AddPlace("potted_palm", art, new(462, 522), "potted-palm", "green", "gold");

        // Uses the captured button component, so call it only after that is assigned. The punch
        // moves the house, whichever thing was tapped.
        void LetEnter(SceneObject thing)
        {
            var button = thing.AddComponent<MapGenericButton>();
            (button.mapTapPriority, button.punchRoot, button.m_ButtonSfx) = (RestaurantPriority, house, PokeSound);
            button.onTap.Calls(way, w => w.OnBuildingTapped);
            Explain(thing, "Hint:HudSupperButton");
        }
    }

    /// <summary>
    /// Adds the door, which opens before the player goes in. It is overgrown until the player has heard of the club.
    /// </summary>
    private SkeletonAnimation AddDoor(SceneObject house)
    {
        const float milliseconds = 700;
        var draft = new SkeletonDraft().Bone("house", "").Bone("hinge", "house", Local(-23, 0))
            .Slot("weeds", "house", m_Art.SpriteOf("glasshouse-weeds"))
            .Slot("doorway", "house", m_Art.SpriteOf("glasshouse-doorway"))
            .Slot("leaf", "hinge", m_Art.SpriteOf("glasshouse-leaf"));
        // The loops hide doorway and leaf and differ only in the weeds, which show in "Locked2"
        // alone.
        foreach (var (name, weeds) in new[] { ("Idle_Loop", 0f), ("Locked", 0f), ("Locked2", 1f) })
            draft.Loop(name, 1000).Fade("weeds", (0, weeds)).Fade("doorway", (0, 0)).Fade("leaf", (0, 0));
        // The leaf hangs on the hinge bone, so widening that from 0.2 to 1 swings the leaf without
        // stretching the doorway. It is fully open at 350 ms, and the clip then holds until 700.
        draft.Clip("Door_Open").Fade("weeds", (0, 0)).Fade("doorway", (0, 0), (200, 1)).Fade("leaf", (0, 0), (120, 1))
            .Squash("hinge", (0, new Vector2(0.2f, 1)), (milliseconds / 2, Vector2.One)).Last(milliseconds);
        var shown = Spot("Door", house, 0, 0).AddComponent<SkeletonAnimation>();
        (shown.Data, shown.m_AnimationName, shown.loop) = (m_Bundle.Add("glasshouse_door", draft.Finish()), "Locked", true);
        shown.SortingOrder = 1;
        return shown;
    }

    /// <summary>Adds a sign with the name and a countdown until the club opens or closes.</summary>
    private SceneObject AddClock(SceneObject area, SceneObject house)
    {
        // The timer sits on the house and not on the sign, so hiding the sign below does not
        // switch off the timer that has to show it.
        var clock = house.AddComponent<VVEEventAreaStartLeftTimer>();
        var sign = AddPlate("Supper club sign", area, "plate", 610, 500, 200, TallSignHeight);
        Translate(Write(sign, TextStyle.Number, 0, 184, -16), "supper:title");
        (clock.m_timerContainer, clock.m_time) = (sign, Write(sign, TextStyle.Caption.Centred, 0, 184, StarRow));
        sign.IsActive = false;
        return sign;
    }
}
