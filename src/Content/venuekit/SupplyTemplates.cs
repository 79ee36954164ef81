using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Parts shared by the stations of all venues: carriers of dishes, and the timer over a busy station.
/// </summary>
internal sealed class SupplyTemplates(BundleDraft bundle, Artwork art, Configuration tables)
{
    public const string Arrival = "arrive";

    /// <summary>Pixels from the origin of a dish's drawing down to its foot.</summary>
    private const float DishFoot = 50;

    /// <summary>
    /// Scale of a dish without a plate. The hand shrinks drinks to three quarters of it, but not food.
    /// </summary>
    public const float BareScale = 0.92f;
    public const float PlateScale = 0.68f;

    /// <summary>Distance from the foot up to the centre of the dish.</summary>
    public const float BareHeight = DishFoot * BareScale;
    public const float PlateHeight = (DishFoot + PlateLift) * PlateScale;

    private const float PlateLift = 4;

    /// <summary>Beats of a clock for as long as anything takes to burn.</summary>
    private static readonly Pose<float>[] s_Alarm =
    [
        .. Enumerable.Range(1, 15).SelectMany(static i => new Pose<float>[]
            { (800 * i, 1), (800 * i + 90, 1.25f), (800 * i + 260, 1) }),
    ];

    public void Add()
    {
        AddSupply(AssetInBundle.kSupply, hasPlate: false);
        AddSupply(AssetInBundle.kSupplyPrepared, hasPlate: false);
        AddSupply(AssetInBundle.kSupplyInColor, hasPlate: false, isTinted: true);
        AddSupply(AssetInBundle.kSupplyWithPlate, hasPlate: true);
        AddSupply(AssetInBundle.kSupplyWithPlatePrepared, hasPlate: true);
        AddTimer(AssetInBundle.kStationTimer, "station-timer", "station-timer-fill", isHeld: false);
        AddTimer(AssetInBundle.kStationBurnTimer, "station-burn-timer", "station-burn-timer-fill", isHeld: false);
        AddTimer(
            AssetInBundle.kStationBurnTimerInfinite, "station-burn-timer", "station-burn-timer-fill", isHeld: true);

        bundle.Add(AssetInBundle.kSupplyAudioConfigPath.name!, new SupplyAudioConfig
        {
            m_AudioBindings =
            [
                .. FindSounds("cup", "coffee", "tea", "cocoa"),
                .. FindSounds("soup", "soup"),
                .. FindSounds("pizza", "pizza", "olive_pizza"),
            ],
        });
    }

    /// <summary>Supplies not named here sound like food and drinks.</summary>
    private IEnumerable<SupplyAudioBinding> FindSounds(string sound, params string[] names) =>
        from supply in tables.RowsOf("supplies")
        let name = (string)supply["levels"]![0]!["icon"]!["name"]!
        where names.Contains(name)
        select new SupplyAudioBinding
        {
            m_SupplyId = (int)supply["id"]!,
            m_Description = name,
            m_PickupSfx = $"event:/sfx/general_gameplay/pickup_{sound}",
            m_DropoffSfx = $"event:/sfx/general_gameplay/deliver_{sound}",
        };

    /// <summary>
    /// Adds a carrier whose origin is its foot. The dish is an entity of its own, because an entity knows only one
    /// asset: the root needs its template to return to its pool.
    /// </summary>
    /// <param name="isTinted">Whether the dish only suits places of its own colour.</param>
    private void AddSupply(AssetPath path, bool hasPlate, bool isTinted = false)
    {
        var root = bundle.Add(path.name!, SceneObject.Draft(path.name!));
        root.AddComponent<SortingGroup>();
        var body = SceneObject.Draft("Body", root);
        var dish = AddDish(body, lift: hasPlate ? PlateLift : 0);
        body.AddComponent<NodeComponentView>().m_Children = [dish.SceneObject];
        if (isTinted)
        {
            root.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.ColorMatchItem];
            dish.SceneObject.AddComponent<TintableSpriteComponentView>();
        }
        var motion = root.AddComponent<CarriedDishMotion>();
        (motion.m_Body, motion.m_Picture) = (body.Transform, dish);
        root.AddComponent<NodeComponentView>().m_Children = [body];
        if (hasPlate)
        {
            root.AddComponent<PlateComponentView>();
            AddPicture("Plate", body, isTossed: true).Sprite = art.SpriteOf("supply-plate");
        }
        var size = hasPlate ? PlateScale : BareScale;
        var pop = new ClipDraft(root)
            .Squash(body, (0, new Vector2(size * 0.5f)), (120, size * new Vector2(0.95f, 1.08f)),
                (240, size * new Vector2(1.08f, 0.91f)), (360, new Vector2(size)))
            .Finish();
        root.AddComponent<Animator>().Data =
            bundle.Add($"{path.name}_clips", new AnimatorData().AddState(Arrival, pop));
        body.Transform.LocalScale = new Vector3(size, size, 1);
    }

    private static SpriteRenderer AddPicture(string name, SceneObject parent, bool isTossed = false)
    {
        var made = SceneObject.Draft(name, parent);
        var (picture, afterimage) = (made.AddComponent<SpriteRenderer>(), made.AddComponent<LeavesAfterimage>());
        (afterimage.m_Picture, afterimage.m_IsTossed) = (picture, isTossed);
        return picture;
    }

    private static SpriteRenderer AddDish(SceneObject body, float lift)
    {
        var dish = AddPicture("Dish", body, isTossed: true);
        dish.Transform.LocalPosition = new Vector3(0, (DishFoot + lift) / Artwork.PixelsPerUnit, 0);
        dish.SortingOrder = 1;
        dish.SceneObject.AddComponent<SpriteComponentView>().m_Component.renderer = dish;
        return dish;
    }

    /// <summary>Canvas objects leave no afterimage, so a copy in the world is placed behind them.</summary>
    private void AddAfterimage(SceneObject onCanvas, string drawing)
    {
        var behind = AddPicture("Behind", onCanvas);
        behind.Transform.LocalScale = new Vector3(Canvas.UnitsPerWorldUnit);
        behind.Sprite = art.SpriteOf(drawing);
    }

    /// <param name="isHeld">Whether the timer is stopped by a boost.</param>
    private void AddTimer(AssetPath path, string background, string fill, bool isHeld)
    {
        const float Size = 60;
        var name = path.name!;
        var root = Pane.InWorld(name, art, new Vector2(Size), SortingLayer.Named("World UI"));
        var done = background == "station-burn-timer" ? root.Layer("Done") : null;
        var clock = root.Layer("Clock");
        AddAfterimage(clock.Object, "station-timer-done");
        var face = root.Object.AddComponent<CountDownTimerUI>();
        face.countDownBackgroundImage = clock.Picture(background, Size / 2, Size / 2);
        face.countDownFillPercentageImage = clock.Picture(fill, Size / 2, Size / 2);
        face.countDownFillPercentageImage.Mode = ImageMode.Radial;
        (face.countDownFillPercentageImage.FillOrigin, face.countDownFillPercentageImage.FillsClockwise) =
            (Side.Top, true);
        face.countDownRotateTickImage = clock.Picture("station-timer-hand", Size / 2, Size / 2);
        if (done is not null)
        {
            done.Picture("station-done", Size / 2, Size / 2);
            (face.m_Done, face.m_AfterDone) = (done.Object, clock.Object);
        }
        if (isHeld)
        {
            // Beside the sign, since the clock never comes, and above what stands next to the oven.
            var mitt = done!.Picture("station-burn-timer-held", Size, 0).SceneObject;
            mitt.Transform.LocalScale = new Vector3(0.42f, 0.42f, 1);
            face.m_ActiveWhilePausedByBoost = mitt;
        }
        Pose<float>[] arrival = [(0, 0.3f), (140, 1.08f), (220, 1)];
        var isAlarm = path == AssetInBundle.kStationBurnTimer;
        root.Object.AddComponent<Animator>().Data = bundle.Add($"{name}_clips", new AnimatorData().AddState(
            Arrival, new ClipDraft(root.Object).Scale(clock.Object, isAlarm ? [.. arrival, .. s_Alarm] : arrival).Finish()));
        bundle.Add(name, root.Object);
    }
}
