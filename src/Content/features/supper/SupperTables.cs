/*
 * Builds the templates of a small and a large table for a row of levels, each a root object with a
 * VVELevelSelectNode whose fields point at the parts. AddSmall and AddLarge start with Begin,
 * which makes the light, the animated table, the restaurant's picture and the touch area; they add
 * their signs and end in Finish, which hides the root. The animated table comes from MakeTable,
 * and the large one gets a second figure from MakeDome in front of the restaurant.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Templates of the tables for the levels. On each stands a restaurant under a cover or a dome.</summary>
internal sealed class SupperTables(BundleDraft bundle, Artwork art, Artwork boards)
{
    /// <summary>Name of the countdown of a large table, for its tutorial.</summary>
    public const string Countdown = "Setting";

    private const string Table = "table", Cover = "cover", Nothing = "";

    /// <summary>
    /// Rest position of the cover relative to its bone's parent, in skeleton units. The dome's bone
    /// has no parent, but its graphic stands at the same point as the table's, so the offset fits
    /// both.
    /// </summary>
    private static readonly Vector2 s_CoverPlace = new Vector2(0, 56) / Artwork.PixelsPerUnit;

    public SceneObject AddSmall(Pane row)
    {
        var (all, node) = Begin(row, "Table", MakeTable("Small", "club-table", "Orange", hasCover: true), venueSize: 108, 88);
        AddAgain(all, node, 0);
        AddLock(all, node, 0);
        AddPrize(all, node, new Rect(46, -104, 76, 76), "300");
        node.m_Tick = all.Picture("tick", 62, -92, 1.2f).SceneObject;
        node.m_PimsyHead = AddNext(all, node, new Vector2(-76, -150), 0.7f, new Vector2(118, -128));
        return Finish(all);
    }

    public SceneObject AddLarge(Pane row)
    {
        var (all, node) = Begin(
            row, "Milestone", MakeTable("Big", "club-table-large", "Blue", hasCover: false), venueSize: 190, 150);
        all.Object.AddComponent<TutorialInteractible>();
        // Added after the restaurant, so the glass is drawn over it. It takes no rays, so taps
        // pass through to the touch area.
        node.m_FrontLayerAnimation = AddGraphic(all.Point("Dome", 0, 0), MakeDome(), "Closed_Front");
        AddAgain(all, node, 6);
        AddLock(all, node, 6);
        AddPrize(all, node, new Rect(96, -212, 92, 92), "3");
        node.m_PimsyHead = AddNext(all, node, new Vector2(-164, -196), 0.9f, new Vector2(176, -236));
        node.m_Tick = all.Picture("tick", 98, -166, 1.2f).SceneObject;
        node.m_PlayerIcon = all.Part("Player", new Rect(-158, -120, 80, 80)).Object.AddComponent<Image>();
        (node.m_PlayerIcon.KeepsAspect, node.m_PlayerIcon.TakesRays) = (true, false);
        node.m_PlayerIcon.SceneObject.IsActive = false;
        AddRank(all, node);

        node.m_UnlockTimer = all.Timer(new Rect(-130, -14, 260, 46), "vve:begins", plate: "chip");
        node.m_UnlockTimer.m_TimerContainer.Name = Countdown;
        node.m_UnlockTimer.m_TimerContainer.AddComponent<TutorialInteractible>();
        var confetti = all.Confetti(new Rect(-150, -260, 300, 220), 24);
        (node.m_Confetti, confetti.Object.IsActive) = (confetti.Object, false);
        return Finish(all);
    }

    private static SkeletonGraphic AddGraphic(Pane place, SkeletonData data, string clip)
    {
        var graphic = place.Object.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.StartingAnimation, graphic.StartingLoop, graphic.TakesRays) = (data, clip, true, false);
        return graphic;
    }

    /// <summary>
    /// Lays the prize out from the width alone, so the place has to be square. With a width of 76
    /// the picture is 56.24 wide with 9.88 free on either side, and the quantity is placed at x 82,
    /// 6 beyond the tile's right edge.
    /// </summary>
    private static void AddPrize(Pane all, VVELevelSelectNode node, Rect place, string quantity)
    {
        var (prize, size) = (all.Part("Prize", place), place.Width);
        prize.Fill("tile");
        prize.LatePicture(new Rect(size * 0.13f, size * 0.1f, size * 0.74f, size * 0.74f));
        prize.Pill(quantity, size + 6, size - 20);
        prize.PrizeInfo();
        prize.Object.AddComponent<CanvasGroup>();
        node.m_Reward = prize.Object;
    }

    /// <summary>Marks the table that can be played next, and names its prize and its goal.</summary>
    /// <param name="prize">Upper right corner of the word on the prize.</param>
    private SceneObject AddNext(Pane all, VVELevelSelectNode node, Vector2 marker, float size, Vector2 prize)
    {
        const float width = 164, height = 58;
        var next = all.Point("Next", 0, 0);
        next.With(art).Picture("club-marker", marker.X, marker.Y, size);
        next.Pill("", prize.X, prize.Y, lead: "supper:win");
        var play = next.GreenButton("Play", new Rect(-width / 2, -height / 2, width, height));
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(node, n => n.OnEventLevelClicked);
        // Stands 5 below the button, at 58 / 2 + 5 = 34. The pivot set next, at the middle of the
        // upper edge, centres the pill there, so a longer number grows evenly to both sides.
        node.m_Goal = next.Pill("850", 0, height / 2 + 5, lead: "EventLevelSelectModal:ToBeat");
        ((CanvasTransform)node.m_Goal.SceneObject.Parent!.Transform).Pivot = new Vector2(0.5f, 1);
        return next.Object;
    }

    private static SceneObject Finish(Pane all)
    {
        all.Object.IsActive = false;
        return all.Object;
    }

    /// <summary>Adds the player's place: a medal, or the word with its number, which alone would seem to be a prize.</summary>
    private void AddRank(Pane all, VVELevelSelectNode node)
    {
        // The places share one point and start hidden, so two active ones would overlap. m_Place3
        // gets the plate with the number, not a medal.
        node.m_Place1 = [Add("icon-place-1", 0.66f).Object];
        node.m_Place2 = [Add("icon-place-2", 0.66f).Object];
        var other = AddPlace("Other place");
        node.m_Place3 = [other.Object];
        node.m_RankText = [other.Pill("Place 4 here", 66, -13, size: 20)];

        Pane Add(string drawing, float size)
        {
            var place = AddPlace(drawing);
            place.With(boards).Picture(drawing, 0, 0, size);
            return place;
        }

        Pane AddPlace(string name)
        {
            var place = all.Point(name, -118, -32);
            place.Object.AddComponent<CanvasGroup>();
            place.Object.IsActive = false;
            return place;
        }
    }

    /// <summary>
    /// Measures the common parts by venueSize, with y running downwards from the table's point.
    /// venueHeight is how far the middle of the restaurant's picture stands above that point: 108
    /// and 88 give a picture from -142 to -34.
    /// </summary>
    private (Pane All, VVELevelSelectNode Node) Begin(Pane row, string name, SkeletonData table, float venueSize, float venueHeight)
    {
        var all = row.Point(name, 0, 0);
        var node = all.Object.AddComponent<VVELevelSelectNode>();
        var light = all.Part("Light", new Rect(-venueSize * 1.3f, -venueSize * 1.5f, venueSize * 2.6f, venueSize * 2));
        light.Light(new Rect(0, 0, venueSize * 2.6f, venueSize * 2));
        light.Object.AddComponent<CanvasGroup>();
        node.m_RankedSelectedBase = light.Object;
        node.levelAnimator = AddGraphic(all.Point("Cloth", 0, 0), table, "");
        var venue = all.LatePicture(new Rect(-venueSize / 2, -venueHeight - venueSize / 2, venueSize, venueSize));
        (node.venueImage, node.m_VenueHeight) = (venue, venueHeight * Pane.Unit);
        // With the prize on the right.
        var tap = all.Part("Touch", new Rect(-venueSize * 0.75f, -venueSize * 1.4f, venueSize * 1.8f, venueSize * 1.7f));
        // The touch area reaches further right than left: for a venueSize of 108 it runs from -81
        // to 113.4. It calls the same handler as the Again and Play buttons.
        tap.AsButton().onTapped.Calls(node, n => n.OnEventLevelClicked);
        return (all, node);
    }

    /// <summary>Shows the best result, and that the table can be played again.</summary>
    private static void AddAgain(Pane all, VVELevelSelectNode node, float y)
    {
        const float width = 150, height = 50;
        var again = all.CreamButton("945", new Rect(-width / 2, y - height / 2, width, height));
        again.SceneObject.Name = "Again";
        again.onTapped.Calls(node, n => n.OnEventLevelClicked);
        (node.m_Again, node.m_Best) = (again.SceneObject, EventNewsWindow.WordOn(again));
    }

    /// <summary>
    /// m_OdalieFace holds this sign of a locked table. The plate comes from art, the lock on it
    /// from the pane's own artwork, since With(art) is used for the plate alone.
    /// </summary>
    private void AddLock(Pane all, VVELevelSelectNode node, float y)
    {
        var shut = all.Point("Shut", 0, 0);
        shut.With(art).Picture("club-number-locked", 0, y, 1.5f);
        shut.Picture("icon-lock", 0, y - 2);
        node.m_OdalieFace = shut.Object;
    }

    /// <summary>
    /// Size and colour become part of the clip names: Big and Blue give Closed_Big, Idle_Big_Blue,
    /// Idle_Big_Green and Open_Big_Blue. Without a cover the table gets the back of the dome
    /// instead, whose front is a figure of its own.
    /// </summary>
    private SkeletonData MakeTable(string size, string drawing, string colour, bool hasCover)
    {
        var figure = new SkeletonDraft().Bone(Table, "").Bone(Cover, Table)
            .Slot(Table, Table, art.SpriteOf($"{drawing}-locked"))
            .Picture(Table, "open", art.SpriteOf($"{drawing}-open"))
            .Picture(Table, "passed", art.SpriteOf($"{drawing}-passed"))
            .Slot(Cover, Cover, art.SpriteOf(hasCover ? "club-cloche" : "club-dome-back"));
        Clip($"Closed_{size}", Table).Show(Cover, (0, Cover));
        Clip($"Idle_{size}_{colour}", "open").Show(Cover, (0, Nothing));
        Clip($"Idle_{size}_Green", "passed").Show(Cover, (0, Nothing));
        // The table changes from its locked to its open picture at 160, while the cover is still
        // rising.
        Lift(figure.Clip($"Open_{size}_{colour}").Show(Table, (0, Table), (160, "open")), Cover);
        return bundle.Add($"supper_table_{size}", figure.Finish());

        SkeletonClipDraft Clip(string name, string table) =>
            figure.Loop(name, 1000).Show(Table, (0, table)).Move(Cover, (0, s_CoverPlace));
    }

    /// <summary>Glass in front of the restaurant.</summary>
    private SkeletonData MakeDome()
    {
        const string dome = "dome";
        var figure = new SkeletonDraft().Bone(dome, "").Slot(dome, dome, art.SpriteOf("club-dome"));
        figure.Loop("Closed_Front", 1000).Move(dome, (0, s_CoverPlace));
        Lift(figure.Clip("Open_Front"), dome);
        // The glass is gone in both clips; the two names go with Idle_Big_Green and Idle_Big_Blue
        // of the table.
        foreach (var clip in (string[])["Idle_Green_Front", "Idle_Blue_Front"])
            figure.Loop(clip, 1000).Show(dome, (0, Nothing));
        return bundle.Add("supper_dome", figure.Finish());
    }

    /// <summary>
    /// One name serves as bone, slot and picture, so a figure lifted here has to name all three
    /// alike. The cover rises by 0.9 until 300, drifts 0.2 sideways and up to 1 until 420, and is
    /// then hidden. On the large table Open_Big_Blue and Open_Front have to start together, or the
    /// back and front of the dome come apart.
    /// </summary>
    private static void Lift(SkeletonClipDraft clip, string cover) => clip
        .Move(cover, (0, s_CoverPlace), (300, s_CoverPlace + new Vector2(0, 0.9f)), (420, s_CoverPlace + new Vector2(0.2f, 1)))
        .Show(cover, (0, cover), (420, Nothing));
}
