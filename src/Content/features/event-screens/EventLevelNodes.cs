/*
 * Builds the template of one level in the row, with all the looks that it can take. Make lays the
 * looks over each other at one point on the waterline, and the helpers return them for the fields
 * of EventLevelSelectNode, which can then show those that fit the level. Most looks start inactive
 * and have a canvas group, so they can be switched or faded as a whole. Buoys, rosettes and prize
 * are drawn from one artwork, the medals of the ranks from another.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Level of the regatta: a buoy with its number, the player's rank, and the remaining prizes.</summary>
internal sealed class EventLevelNodes(BundleDraft bundle, Artwork art, Artwork boards)
{
    /// <summary>Distance between buoys.</summary>
    public const float Pitch = 280;

    /// <summary>Height of the waterline from the centre.</summary>
    private const float Water = 90;

    /// <summary>
    /// The template becomes a child of the given row and is not added to the bundle itself; only
    /// the animation of its rosettes is.
    /// </summary>
    public SceneObject Make(Pane row, float height)
    {
        var place = row.Part("Level", new Rect(0, 0, Pitch, height));
        // Tells the layout of the row how much space a level takes, so that neighbours are exactly
        // one Pitch apart.
        place.Object.AddComponent<LayoutInputs>().Preferred = place.Transform.SizeDelta;
        var node = place.Object.AddComponent<EventLevelSelectNode>();
        // The row shrinks and lowers buoys at its sides.
        var body = place.Middle("Body", Pitch, height).Point("Buoy", Pitch / 2, height / 2 + Water);
        // Made before the buoys, so that the light is drawn behind them.
        var glow = AddGlow(body);
        node.m_SelectedGlowNodes = [glow.Object];
        node.m_UnrankedUnselectedBase = AddBase(body, "regatta-buoy-open");
        node.m_RankedUnselectedBase = AddBase(body, "regatta-buoy-passed");
        // Both fields hold the same object, because the chosen buoy looks the same with and
        // without a rank. Hiding one of them after showing the other hides both. The locked looks
        // below are shared in the same way.
        node.m_UnrankedSelectedBase = node.m_RankedSelectedBase = AddBase(body, "regatta-buoy-current");
        node.m_UnrankedLockedBase = node.m_RankedLockedBase = AddLocked(body, "Locked", 0.8f);
        node.m_UnrankedLockedSelectedBase = node.m_RankedLockedSelectedBase = AddLocked(body, "Locked and chosen", 1.1f);
        // The three numbers lie in the same place and differ in colour and size, so only one
        // should be visible at a time.
        node.m_LevelNumberUnselected = AddNumber(body, Tone.Honey, 46);
        node.m_LevelNumberSelected = AddNumber(body, Tone.Green, 56);
        node.m_LevelNumberLockedSelected = AddNumber(body, Tone.Grey, 56);
        node.m_StarsView = AddStars(body);
        AddRank(body, node);
        node.m_Reward = AddPrize(body);
        place.AsButton().onTapped.Calls(node, n => n.OnEventLevelClicked);
        // Keeps the template itself from appearing as a level. A copy has to be activated.
        place.Object.IsActive = false;
        return place.Object;
    }

    /// <summary>
    /// Light that leaves out the left side, where it would fade the prize of the level before.
    /// </summary>
    private static Pane AddGlow(Pane body)
    {
        const int reach = 50, step = 20;
        var glow = body.Point("Glow", 0, -80, 0.6f);
        glow.Light(new Rect(-170, -280, 340, 460));
        // Draws six rays, at −50, −30, −10, 10, 30 and 50 degrees. The reach must be a multiple of
        // half the step for the fan to stay symmetric.
        for (var angle = -reach; angle <= reach; angle += step)
            glow.Picture("ray", 0, 0, angle: angle);
        return glow;
    }

    private SceneObject AddBase(Pane body, string drawing)
    {
        var look = body.Point(drawing, 0, 0);
        look.With(art).Picture(drawing, 0, 0);
        look.Object.AddComponent<CanvasGroup>();
        look.Object.IsActive = false;
        return look.Object;
    }

    /// <summary>
    /// The size applies to the padlock only; the buoy is the same for both locked looks.
    /// </summary>
    private SceneObject AddLocked(Pane body, string name, float size)
    {
        var look = body.Point(name, 0, 0);
        look.With(art).Picture("regatta-buoy-locked", 0, 0);
        look.Picture("icon-lock", 40, -70, size);
        look.Object.AddComponent<CanvasGroup>();
        look.Object.IsActive = false;
        return look.Object;
    }

    private static Label AddNumber(Pane body, Tone tone, float size) =>
        body.Label("3", TextStyle.TitleOn(tone, size), new Rect(-50, -144, 100, 80));

    private EventLevelStarsView AddStars(Pane body)
    {
        const int count = 3;
        const float size = 0.52f, way = 45;
        var plate = body.Point("Rosettes", 0, 50);
        plate.Object.AddComponent<CanvasGroup>();
        plate.With(art).Picture("regatta-rosette-plate", 0, 0);
        var view = plate.Object.AddComponent<EventLevelStarsView>();
        // Index 0 is the left rosette. Filled ones are added after the empty ones at the same
        // points, so they cover them when shown.
        view.m_EmptyStars = [.. Enumerable.Range(0, count).Select(i => Add("regatta-rosette-empty", i))];
        view.m_FilledStars = [.. Enumerable.Range(0, count).Select(i => Add("regatta-rosette", i))];
        view.m_StarsAnimator = plate.Object.AddComponent<Animator>();
        // Each clip has one key at time 0, so the plate appears or vanishes at once, without a
        // fade. The state's name contains the count and becomes Show_3.
        view.m_StarsAnimator.Data = bundle.Add("event_level_stars", new AnimatorData()
            .AddState($"Show_{count}", new ClipDraft(plate.Object).Fade(plate.Object, (0, 1)).Finish())
            .AddState("Hide", new ClipDraft(plate.Object).Fade(plate.Object, (0, 0)).Finish()));
        return view;

        // Centres three rosettes on the plate, at −45, 0 and 45.
        SceneObject Add(string drawing, int i) =>
            plate.With(art).Picture(drawing, (i - 1) * way, 0, size).SceneObject;
    }

    private void AddRank(Pane body, EventLevelSelectNode node)
    {
        (node.m_Place1, node.m_Place2, node.m_Place3) = ([Add(1)], [Add(2)], [Add(3)]);

        SceneObject Add(int rank)
        {
            // All three medals have the same place, as a player has one rank in a level. They
            // start inactive.
            var medal = body.Point($"Place {rank}", -78, -124, 0.76f);
            medal.HoverHint("EventLevelSelectModal:YourPlace", new Rect(-40, -50, 80, 100));
            medal.With(boards).Picture($"icon-place-{rank}", 0, 0);
            medal.Object.AddComponent<CanvasGroup>();
            medal.Object.IsActive = false;
            return medal.Object;
        }
    }

    private SceneObject AddPrize(Pane body)
    {
        var prize = body.Point("Prize", 98, -136);
        prize.With(art).Picture("regatta-prize-bubble", 0, 0);
        prize.LatePicture(new Rect(-26, -28, 52, 52));
        // Large enough to be readable on the smaller buoys at the sides.
        prize.Point("Amount", 32, 8, 1.5f).Pill("1", 0, 0);
        // Unlike the buoys and medals, the prize stays active in the template.
        prize.Object.AddComponent<CanvasGroup>();
        return prize.Object;
    }
}
