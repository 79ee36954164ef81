/*
 * Builds the scene objects, clips and settings for pay that is collected from a table, and stores
 * them in asset bundles under their own names. Add runs the whole job: the pile, the markers and
 * the gem, the notes with the step list that selects among them, and then the flying pieces with
 * their paths. The builders draft a root object, hang pictures below it through Child and Show,
 * and hand it to Animate, which attaches the clip and stores the root. Offsets are written in
 * pixels and converted by Way, except for flight paths, which run from the origin to (1, 1).
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Pile of pay that guests leave, numbers that rise from it, and loot that flies to the goal. Pixels, y down.
/// </summary>
internal sealed class LootTemplates(ContentWriter content, Artwork art, Artwork kit, Artwork icons)
{
    /// <summary>
    /// Shared by s_Notes and the last entry of the step list in AddNotes, so that the fallback note
    /// is surely one that is built.
    /// </summary>
    private const string Base = "base_loot_collected";
    private const string CoinBonus = "bonus_loot_collected1";
    private const string Gem = "icon-pearl";

    /// <summary>Fewest points that a whole table brings in events. Quick service brings points, too, but fewer.</summary>
    private const int LeastOfTable = 15;

    /// <summary>
    /// Used for both BonusCurrency and QuestItem. The length also sets how many numbered children
    /// each of them gets: a fourth entry would add BonusCurrency4 and QuestItem4 to the pile.
    /// </summary>
    private static readonly Vector2[] s_Slots = [new(-50, -6), new(52, -4), new(-44, 10)];

    /// <summary>Before the coins: beside them may be an espresso and a napkin.</summary>
    private static readonly Vector2[] s_GemSlots = [new(-8, 4), new(12, 4), new(2, 8)];

    /// <summary>
    /// Filters that identify the kind of an item; the first match is used. Each item has an icon of its own.
    /// </summary>
    private static readonly (string Name, InventoryItemComponent Filter, string Icon, Colour Colour, float Size)[] s_Notes =
    [
        ("points_loot_collected", new() { type = InventoryType.ProjectPoints, quantity = LeastOfTable },
            "icon-coin", Palette.Butter, 1.5f),
        (Base, InventoryFilterUtils.BaseCoinFilter, "icon-coin", Palette.Butter, 1),
        (CoinBonus, InventoryFilterUtils.CoinFilter, "icon-coin", Palette.Mint, 1),
        ("bonus_loot_collected2", new() { type = InventoryType.Heart, bonusType = InventoryBonusType.Base },
            "icon-heart", Palette.White, 1),
        ("bonus_loot_collected3", InventoryFilterUtils.HeartFilter, "icon-heart", Palette.Mint, 1),
        ("gem_loot_collected", InventoryFilterUtils.GemFilter, Gem, Palette.White, 1),
    ];

    private readonly BundleDraft m_Bundle = content.Bundle(AssetInBundle.kInGameBundle);
    private readonly BundleDraft m_Common = content.Bundle("bundle_common_ui");

    public void Add()
    {
        AddPile();
        AddMarker("HeartLoot", "icon_heart");
        AddMarker("CustomerTokenLoot", "loot-token");
        AddGem();
        AddNotes();

        AddFlight(m_Common, "FlyingCoin", "flying_path_coin", AddTurningCoin);
        AddFlight(m_Bundle, "flying_heart", "flying_path_heart", body => Show(art.SpriteOf("icon_heart"), body, 0));
        AddFlight(m_Bundle, "flying_customer_icon", "flying_path_customer",
            body => Show(art.SpriteOf("loot-token"), body, 0));
        AddFlight(m_Bundle, "flying_pennant", "flying_path_project_point",
            body => Show(art.SpriteOf("loot-pennant"), body, 0));
        // The scale is set on the picture and not on the body, whose scale is keyed by the clip in
        // AddFlight. The two multiply, so the spoon settles at 0.6 × 1.05 = 0.63.
        AddFlight(m_Bundle, "flying_spoon", pathName: null,
            body => Show(art.SpriteOf("loot-spoon"), body, 0).Transform.LocalScale = new Vector3(0.6f, 0.6f, 1));
        AddFlight(content.Bundle(ShiftContent.KitchenBundle), "FlyingTruckBuck", "flying_path_truck_bucks",
            body => Show(icons.SpriteOf("truck_bucks"), body, 0).Transform.LocalScale = new Vector3(0.34f, 0.34f, 1));
        // Pieces fly with their upper side first, and the spark is drawn flying to the right. It is quick, so that nobody tries
        // to catch it.
        AddFlight(m_Bundle, "flying_brisko_points", "flying_path_brisko",
            body => Show(art.SpriteOf("brisko-spark"), body, 0).Transform.LocalAngles = new Vector3(0, 0, 90), seconds: 0.4f);
    }

    /// <summary>
    /// Negates y because positions in the scene point up: Way(0, -16) lies 16 pixels above the
    /// parent's origin.
    /// </summary>
    private static Vector2 Way(float x, float y) => new Vector2(x, -y) / Artwork.PixelsPerUnit;

    private static SceneObject Child(string name, SceneObject parent, Vector2 offset = default)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = new Vector3(offset, 0);
        return made;
    }

    /// <summary>
    /// The number in the name comes from the parent's child count, which includes children that are
    /// not pictures. In the pile the first two pictures are Picture1 and Picture2, but the glints
    /// become Picture13 and Picture14, after the heap and nine slots. Adding a child earlier
    /// therefore renames later pictures.
    /// </summary>
    private static SceneObject Show(Sprite sprite, SceneObject parent, int order, Vector2 offset = default)
    {
        var made = Child($"Picture{parent.Children.Count + 1}", parent, offset);
        var renderer = made.AddComponent<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = (sprite, order);
        return made;
    }

    /// <summary>
    /// Gives the root a single state, "show", and stores clips and root under names taken from the
    /// root, so two roots in one bundle need different names. Callers finish the tree first and
    /// call this last.
    /// </summary>
    private static void Animate(BundleDraft bundle, SceneObject root, ClipDraft clip, bool loops)
    {
        root.AddComponent<Animator>().Data =
            bundle.Add($"{root.Name}_clips", new AnimatorData().AddState("show", clip.Finish(), loops));
        bundle.Add(root.Name, root);
    }

    /// <summary>Adds a pile that glows, glints and stretches until it is collected.</summary>
    private void AddPile()
    {
        // Sorting orders inside the pile run from glow and plate (0) over the heap (1) to the
        // glints (3). The gem uses 2 and the markers use 4.
        var pile = SceneObject.Draft("Loot");
        pile.AddComponent<SortingGroup>();
        var glow = Show(art.SpriteOf("loot-glow"), pile, 0, Way(0, -16));
        var plate = Show(art.SpriteOf("loot-plate"), pile, 0, Way(-43, -16));
        plate.AddComponent<LeavesAfterimage>().m_Picture = plate.GetComponent<SpriteRenderer>()!;
        var heap = Child("DropLootAnim", pile);
        var coins = heap.AddComponent<LeavesAfterimage>().m_Picture = heap.AddComponent<MeshRenderer>();
        coins.SortingOrder = 1;
        heap.AddComponent<FlashAnimRenderer>().Data = LootHeaps.Draw(art).AddTo(m_Bundle, "loot_frames");
        heap.AddComponent<FlashAnimController>().HideWhenStopped = false;
        // The reference takes its name from the heap itself, so the two stay equal if the child is
        // renamed.
        pile.AddComponent<FlashAnimationComponentView>().m_Component.animationList =
            [new() { nameRef = heap.Name, rootObject = heap }];
        foreach (var sort in new[] { "Gem", "BonusCurrency", "QuestItem" })
        {
            // Indexes start at 0 and names at 1, so the first gem place is Gem1. The places are
            // stored inactive, and with them whatever is put inside stays hidden until one is
            // switched on.
            foreach (var (i, slot) in (sort == "Gem" ? s_GemSlots : s_Slots).Index())
                Child($"{sort}{i + 1}", pile, Way(slot.X, slot.Y)).IsActive = false;
        }

        var left = Show(art.SpriteOf("loot-glint"), pile, 3, Way(-25, -22));
        var right = Show(art.SpriteOf("loot-glint"), pile, 3, Way(26, -12));
        // Each track ends in a state that hides the restart of the loop. Glow and heap return to
        // their first values, and the glints reach scale 0 before their angle jumps from 90 or -90
        // back to 0. Times are milliseconds, and the glow's last key at 1600 is the latest.
        Animate(m_Bundle, pile, loops: true, clip: new ClipDraft(pile)
            .Fade(glow, (0, 0.35f), (800, 1), (1600, 0.35f))
            .Squash(heap, (0, Vector2.One), (1000, Vector2.One), (1120, new(1.08f, 0.9f)), (1260, new(0.96f, 1.12f)),
                (1400, new(1.02f, 0.97f)), (1500, Vector2.One))
            .Scale(left, (0, 0), (560, 0), (740, 1), (980, 0))
            .Turn(left, (0, 0), (560, 0), (980, 90))
            .Scale(right, (0, 0), (1100, 0), (1280, 0.8f), (1520, 0))
            .Turn(right, (0, 0), (1100, 0), (1520, -90)));
    }

    /// <summary>Adds a small icon of the level's goal that rises from the pile repeatedly.</summary>
    private void AddMarker(string name, string drawing)
    {
        var marker = SceneObject.Draft(name);
        var icon = Show(art.SpriteOf(drawing), marker, 4, Way(26, -48));
        // The icon has scale 0 for the first 500 ms and again at 1600, so its jump back to the
        // start is not seen.
        Animate(m_Bundle, marker, loops: true, clip: new ClipDraft(marker)
            .Move(icon, (0, Vector2.Zero), (500, Vector2.Zero), (1600, Way(10, -46)))
            .Scale(icon, (0, 0), (500, 0), (720, 0.7f), (1300, 0.6f), (1600, 0))
            .Turn(icon, (0, 0), (800, 10), (1200, -14), (1600, 0)));
    }

    private void AddGem()
    {
        var gem = SceneObject.Draft("DropGem");
        var pearl = Show(kit.SpriteOf(Gem), gem, 2);
        // The pearl stays at scale 0 until 380 ms, then grows while it hops 26 pixels up, and
        // lands at 700 ms, just after it has settled at 0.85.
        Animate(m_Common, gem, loops: false, clip: new ClipDraft(gem)
            .Scale(pearl, (0, 0), (380, 0), (560, 1.05f), (680, 0.85f))
            .Move(pearl, (0, Vector2.Zero), (380, Vector2.Zero), (540, Way(0, -26)), (700, Vector2.Zero)));
    }

    private void AddNotes()
    {
        foreach (var (name, _, drawing, colour, size) in s_Notes)
        {
            var icon = kit.SpriteOf(drawing);
            AddNote(name, icon, colour, caption: null, size);
            // The colour serves as a switch here: mint entries are the bonuses, and they get two
            // more notes with captions for the source of the bonus. Painting another entry mint
            // would add such variants for it too. The six entries, two of them mint, yield ten
            // notes.
            if (colour != Palette.Mint)
                continue;
            AddNote(name + CollectLootSystem.kForBoosts, icon, colour, "Shift:Bonus:Boosts");
            AddNote(name + CollectLootSystem.kForTable, icon, colour, "Shift:Bonus:Place");
        }
        AddNote(CoinBonus + CollectLootSystem.kDoubled, art.SpriteOf("brisko-dial-sign"), Palette.Mint, "Shift:Bonus:Doubled");
        AddNote(CollectLootSystem.kVisitNote.name!, kit.SpriteOf("icon-coin"), Palette.Butter, "Shift:Visit");
        // The steps keep the order of s_Notes, which matters wherever two filters match the same
        // item. The closing entry has an empty filter and does not set hasFilter, and it points to
        // the plain coin note. Captioned notes have no step of their own.
        m_Bundle.Add(AssetInBundle.kCollectLootStepConfigPath.name!, new CollectLootStepConfig
        {
            m_DelayPerSpawn = 0.15f,
            m_SpawnOffsetLoop = [new Vector3(Way(0, -46), 0)],
            m_AddPerSpawn = new Vector3(Way(0, 44), 0),
            m_Steps =
            [
                .. s_Notes.Select(note => new CollectLootStep
                {
                    hasFilter = true, filter = note.Filter, assetPerSpawn = AssetInBundle.InGame(note.Name),
                }),
                new() { filter = new(), assetPerSpawn = AssetInBundle.InGame(Base) },
            ],
        });
    }

    private void AddNote(string name, Sprite icon, Colour colour, string? caption, float size = 1)
    {
        var note = SceneObject.Draft(name);
        // Groups the note, so that the pieces fly off behind it. The next guests may already order.
        var group = note.AddComponent<SortingGroup>();
        (group.SortingOrder, group.StandsAlone) = (ServiceEffects.BelowOrders, true);
        var body = Child("Body", note);
        var picture = Show(icon, body, 0, Way(-28, 0)).GetComponent<SpriteRenderer>()!;
        // The icon is fitted to 80 percent of the size of the sprite that is assigned just above,
        // so the picture has to be set before this point.
        var item = note.AddComponent<ItemQuantitySprite>();
        (item.m_IconRenderer, item.m_IconSizeToFit) = (picture, picture.Sprite!.Size * 0.8f);
        var label = Child("Amount", body, Way(54, 0)).AddComponent<WorldLabel>();
        (TextStyle.Number.Left with { Size = 42, Contour = Palette.Ink, ContourWidth = 7 })
            .ApplyTo(label.Block, 1 / Artwork.PixelsPerUnit);
        (label.Text, label.Size, label.SortingOrder) = ("+0", new Vector2(120, 56) / Artwork.PixelsPerUnit, 1);
        label.Colour = colour;
        if (caption is not null)
            item.m_Caption = AddCaption(body, caption);
        // All scale keys but the zeros are multiplied by size. With 1.5 the body starts at 0.45,
        // overshoots to 1.725, rests at 1.5 from 220 to 1320 ms and swells to 1.59 before it
        // vanishes at 1480. It rises 30 pixels in the first 220 ms and only 10 more after that.
        Animate(m_Bundle, note, loops: false, clip: new ClipDraft(note)
            .Scale(body, (0, 0.3f * size), (120, 1.15f * size), (220, size), (1320, size), (1380, 1.06f * size), (1480, 0),
                (1500, 0))
            .Move(body, (0, Vector2.Zero), (220, Way(0, -30)), (1500, Way(0, -40))));
    }

    /// <summary>
    /// Names the part of the pay that boosts and better tables add, or what is paid without a meal. Follows the amount.
    /// </summary>
    private static WorldLabel AddCaption(SceneObject body, string text)
    {
        // Hangs below the body and not the note, so it pops, rises and vanishes with icon and
        // amount.
        var caption = Child("Caption", body, Way(0, 3)).AddComponent<WorldLabel>();
        (TextStyle.Number.Left with { Size = 28, Contour = Palette.Ink, ContourWidth = 6 })
            .ApplyTo(caption.Block, 1 / Artwork.PixelsPerUnit);
        (caption.Size, caption.SortingOrder) = (new Vector2(300, 40) / Artwork.PixelsPerUnit, 1);
        caption.Colour = Palette.White;
        caption.SceneObject.AddComponent<StringSetter>().m_SetCommands =
            [new() { gameObject = caption.SceneObject, stringLocId = text }];
        return caption;
    }

    private void AddTurningCoin(SceneObject body)
    {
        body.AddComponent<MeshRenderer>();
        // Has one frame per coin drawing, and the frame's share of the clip selects the drawing.
        // The frames go to the common bundle because FlyingCoin, which uses them, is stored there.
        body.AddComponent<FlashAnimRenderer>().Data = new FrameClips(art, 24)
            .Add("turn", CoinDrawings.Count,
                frame => frame.Show(CoinDrawings.NameOf((int)(frame.Share * CoinDrawings.Count))))
            .AddTo(m_Common, "coin_frames");
        var player = body.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.AutoPlayLooped) = ("turn", true);
    }

    /// <summary>
    /// Adds a piece that flies beneath orders. Its path ends at (1, 1), which the game scales to the goal. It comes from below,
    /// since the points stand beside the goal.
    /// </summary>
    /// <param name="pathName">Null if another piece already has the path.</param>
    private void AddFlight(BundleDraft bundle, string name, string? pathName, Action<SceneObject> draw, float seconds = 0.55f)
    {
        var piece = SceneObject.Draft(name);
        piece.AddComponent<SortingGroup>().SortingOrder = ServiceEffects.BelowOrders - 1;
        var mover = piece.AddComponent<CurvePathMovementController>();
        (mover.totalTime, mover.easyType, mover.m_LayerAtTarget) =
            (seconds, Ease.InSine, SortingLayer.Named("Dynamic Overlay"));
        // The mover carries the root along the path while the clip scales this child, so the two
        // never write to the same transform.
        var body = Child("Body", piece);
        draw(body);
        Animate(
            bundle, piece, loops: false, clip: new ClipDraft(piece).Scale(body, (0, 0.7f), (130, 1.2f), (260, 1.05f)));
        if (pathName is null)
            return;

        // A path is stored beside its piece, except for pieces of the common bundle: FlyingCoin
        // lies there, but flying_path_coin goes to the in-game bundle.
        var path = SceneObject.Draft(pathName);
        Child("Start", path);
        AddCurve(path, new(-0.12f, 0.08f), new(-0.1f, 0.35f), new(0.18f, 0.6f));
        AddCurve(path, new(0.5f, 0.75f), new(1, 0.8f), Vector2.One);
        (bundle == m_Common ? m_Bundle : bundle).Add(pathName, path);
    }

    /// <summary>
    /// Takes all three points in the coordinates of the path, but stores the controls relative to
    /// the end point, their parent. For the first curve (-0.12, 0.08) with the end (0.18, 0.6)
    /// becomes (-0.3, -0.52). Start has to exist already, since the child count numbers the points:
    /// with it in place they become Point1 and Point2.
    /// </summary>
    private static void AddCurve(SceneObject path, Vector2 first, Vector2 second, Vector2 end)
    {
        var point = Child($"Point{path.Children.Count}", path, end);
        Child("Control1", point, first - end);
        Child("Control2", point, second - end);
    }
}
