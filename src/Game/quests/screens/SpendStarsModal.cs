/*
 * Shows the price of a quest that costs stars and pays it on confirmation. PushModal opens the
 * window and Init looks up quest and price, then shows either the quest icon or, through
 * ShowPlace, the quest's place in town. For that preview the real town objects are moved to an
 * auxiliary layer and two cameras draw ground and place into textures. Destroyed must therefore
 * release the textures and put the objects back on the default layer. A confirmed payment runs in
 * Spend, after the window has left.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks before stars are spent, with a live preview of the result.</summary>
public sealed class SpendStarsModal : Component
{
    /// <summary>Resolution of the preview relative to its displayed size.</summary>
    private const float Density = 1.3333333f;

    /// <summary>Half the height of the smallest view.</summary>
    private const float Closest = 0.75f;

    /// <summary>Part of its picture that the place fills as it is now.</summary>
    private const float Filled = 0.8f;

    /// <summary>
    /// Leaves a margin of 0.18 on each side of the view: 0.18 + 0.64 + 0.18 = 1.
    /// </summary>
    private static readonly Rect s_PlaceInView = new(0.18f, 0.18f, 0.64f, 0.64f);

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal RawImage m_Ground = null!;
    [Authored] internal RawImage m_TargetImage = null!;

    /// <summary>Look that the place gets, in front of the ground. The place as it is now is beside it.</summary>
    [Authored] internal AsyncImageLAF m_Result = null!;

    [Authored] internal Label m_QuestDescription = null!;
    [Authored] internal Label m_SpendStarsButtonText = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectPrefab = null!;
    [Authored] internal SceneObject m_BalanceChangeEffectsCanvas = null!;
    [Authored] internal SceneObject m_DisplayNoMapItem = null!;
    [Authored] internal AsyncImageLAF m_QuestIconNoMapItem = null!;

    /// <summary>
    /// Owned by this window: AddCamera adds each texture and Destroyed destroys it.
    /// </summary>
    private readonly List<Texture> m_RenderTextures = [];
    /// <summary>
    /// Town objects currently lent to the preview layer. Stays empty when no place is shown, and
    /// then Place has nothing to do.
    /// </summary>
    private SceneObject[] m_Shown = [];
    private Quest m_Quest;
    private CurrencyAmount m_SpendCurrencyAmount;

    /// <summary>
    /// Guards both buttons, so a second tap during the animation can neither pay twice nor close
    /// again.
    /// </summary>
    private bool IsClosing => m_Window.IsClosing || m_Window.IsMoving;

    private ItemQuantity Price =>
        new(AwardableItemType.Currency, m_SpendCurrencyAmount.CurrencyId, m_SpendCurrencyAmount.amount);

    public static void PushModal(Quest quest)
    {
        // For an invalid quest no window opens. Only the id is passed on, and Init looks the quest
        // up again.
        if (quest.IsValid)
            SceneUtils.PushAndFill<SpendStarsModal>(ScenePaths.kSpendStarsModal, modal => modal.Init(quest.id));
    }

    public void Init(int questId)
    {
        m_Quest = QuestManager.Instance.GetQuestById(questId);
        m_SpendCurrencyAmount = QuestUtils.IsQuestToSpendStars(m_Quest)
            ? QuestUtils.DetermineSpendQuestCurrencyAmount(m_Quest.config)
            : CurrencyAmount.Invalid;
        // A quest that does not spend stars, or has no usable price, ends here before any camera
        // or texture is created.
        if (!m_SpendCurrencyAmount.IsValid)
        {
            DebugUtils.LogError(
                $"SpendStarsModal: failed to determine some info for quest with id '{questId}'! Closing...");
            Close();
            return;
        }
        var group = QuestUtils.GetAssociatedMapItemGroupForSpendQuest(m_Quest);
        // Exactly one of the two displays is active: the rendered place when the quest has a map
        // item group, otherwise the quest icon.
        m_Ground.SceneObject.IsActive = group is not null;
        m_DisplayNoMapItem.IsActive = group is null;
        if (group is null)
            m_QuestIconNoMapItem.SetSpriteAsync(m_Quest.config!.GetIcon());
        else
            ShowPlace(group);
        m_QuestDescription.Text = m_Quest.GetLocalizedName();
        m_SpendStarsButtonText.Text = StringManager.Instance.GetString(
            "SpendStarsModal:Spend", [IconUtils.FormatItemQuantityWithInlineIconTag(Price)]);
    }

    public void OnCloseButtonPressed()
    {
        if (IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Close();
    }

    public void OnSpendButtonPressed()
    {
        if (IsClosing)
            return;
        // The callback captures this copy and not the window, which may be gone by the time the
        // payment runs.
        var quest = m_Quest;
        // Price is positive, so it is negated for the effect: a cost of 3 is shown as a change of
        // -3.
        BalanceChange.Spawn(
            m_BalanceChangeEffectPrefab, m_BalanceChangeEffectsCanvas, m_SpendStarsButtonText.Transform.Position,
            ItemQuantity.NegateQuantities([Price]));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        // The window closes first, so that the change is visible in town.
        m_Window.Leave(() => Spend(quest));
    }

    public void Close() => m_Window.Leave();

    protected override void Enabled()
    {
        AudioManager.Instance.PlaySound("event:/sfx/quest/quest_menu_invoke");
        // The action stays registered after a press, so one ignored while the window moves does
        // not use it up. Disabled has to unregister it.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: false);
    }

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    protected override void Destroyed()
    {
        foreach (var texture in m_RenderTextures)
            texture.Destroy();
        // The objects belong to the town and outlive this window; left on the auxiliary layer they
        // would not return to normal drawing.
        Place(RenderLayers.Instance.Default);
    }

    private static void Spend(Quest quest) => QuestManager.Instance.DoQuestSpend(quest.id, isPaid =>
    {
        // Continues only after a successful payment. The quest is fetched again because the
        // captured copy dates from before it, and the predicate limits what may follow to the same
        // special quest set.
        if (isPaid)
            QuestIntroOutroController.Instance.TryStartOrFinishQuest(
                QuestManager.Instance.GetQuestById(quest.id),
                (next, _) => next.IsValid && next.config!.IsInSameSpecialQuestSetAs(quest.config!));
    });

    /// <summary>
    /// Shows the place on bare ground, so that nothing of its neighbours is cut off at the edge. The scenery behind it is
    /// drawn between the two.
    /// </summary>
    private void ShowPlace(MapItemGroup group)
    {
        var layers = RenderLayers.Instance;
        // Without selectors the list is empty: nothing is moved, and the preview shows the ground
        // and the result icon.
        var places = MapSceneManager.Instance.GetGroupSelectors(group.name) ?? [];
        // Houses are objects apart from the selectors, so they are found by venue id and moved
        // along with their place.
        var houses = Runtime.Scenes.FindAll<MapVenueOpening>()
            .Where(house => places.Exists(place => place.venueId == house.m_VenueId));
        m_Shown = [.. places.Select(static place => place.SceneObject), .. houses.Select(static house => house.SceneObject)];
        Place(layers.OrbanitAuxilaryCamera1);
        // The open sea is only background.
        var town = Runtime.Drawing.MainCamera!;
        // The two cameras split the picture: one draws the water layer over the town's background,
        // the other only the moved objects on a transparent one, so that its image can lie over
        // the ground.
        var ground = AddCamera(m_Ground, layers.Water, town.Background);
        var place = AddCamera(m_TargetImage, layers.OrbanitAuxilaryCamera1, Colour.Clear);
        foreach (var camera in (Camera[])[ground, place])
        {
            // Both cameras start with the same framing, and a half height of 0.5 is raised to 0.75
            // while 2 stays 2. If no framing is found, a camera keeps its own values.
            if (MapCameraManager.Instance.GetCameraPositionAndSizeForMapGroup(
                group.name, s_PlaceInView, out var position, out var height, overrideMinScaleBound: true,
                overrideMaxScaleBound: true, camera))
                (camera.Transform.Position, camera.HalfHeight) = (position, Math.Max(height, Closest));
        }
        // Must follow the loop, as it takes the framing found there as its search area. Only the
        // place camera moves closer; the ground keeps the wider view.
        CloseInOnPresent(place);
        // The icon comes from the first map item that is not the default one, which stands for the
        // unbuilt state, or from the quest if there is none.
        m_Result.SetSpriteAsync(
            group.mapItems.Values.FirstOrDefault(static item => item.name != MapItem.DefaultName)?.GetIcon()
            ?? m_Quest.config!.GetIcon());
    }

    /// <summary>Before it is built, a place is often only some rubble, much smaller than what comes.</summary>
    private void CloseInOnPresent(Camera camera)
    {
        var centre = camera.Transform.Position.AsVector2();
        // Half the width and height of the view. With a half height of 2 and an aspect of 1.5, a
        // sprite counts if its centre is less than 3 to the side and less than 2 up or down.
        var reach = new Vector2(camera.HalfHeight * camera.Aspect, camera.HalfHeight);
        var seen = m_Shown.SelectMany(static place => place.FindAllBelow<SpriteRenderer>())
            .Where(static part => part.Sprite != null)
            .Select(static part => new Rect(part.Bounds.Min.X, part.Bounds.Min.Y, part.Bounds.Size.X, part.Bounds.Size.Y))
            .Where(part => Vector2.Abs(part.Min + part.Size / 2 - centre) is var off && off.X < reach.X && off.Y < reach.Y)
            .ToArray();
        // With no visible sprite there are no bounds to fit, and Aggregate would throw on an empty
        // array, so the framing stays.
        if (seen.Length == 0)
            return;
        var all = seen.Aggregate(RectUtils.Encapsulate);
        camera.Transform.Position = new Vector3(all.Min + all.Size / 2, camera.Transform.Position.Z);
        // The larger need of height and width decides. Bounds 4 wide and 2 high at aspect 1 give 4
        // / 2 / 0.8 = 2.5, a view 5 units high and wide, of which the place fills 4.
        camera.HalfHeight = Math.Max(all.Height, all.Width / camera.Aspect) / 2 / Filled;
    }

    private Camera AddCamera(RawImage image, RenderLayers.Layer layer, Colour? background)
    {
        // Converts canvas units to pixels: an image 100 units wide at a scale factor of 2 gets a
        // texture 266 pixels wide, the fraction being cut off.
        var scale = image.SceneObject.FindAbove<Canvas>()!.Root.ScaleFactor * Density;
        var size = ((CanvasTransform)image.Transform).Rect.Size * scale;
        var texture = new Texture((int)size.X, (int)size.Y);
        m_RenderTextures.Add(texture);
        image.Texture = texture;
        var holder = SceneObject.Create("Render To Texture Camera");
        // Puts the camera into the window's own scene, so that it belongs to the window and not to
        // the town.
        Runtime.Scenes.Move(holder, SceneObject.Scene!);
        var camera = holder.AddComponent<Camera>();
        (camera.Target, camera.Depth, camera.Layers) = (texture, -1, new LayerMask((uint)layer.mask));
        (camera.Background, camera.SortingAxis) = (background, Runtime.Drawing.MainCamera!.SortingAxis);
        return camera;
    }

    private void Place(RenderLayers.Layer layer)
    {
        foreach (var place in m_Shown)
        {
            // A town object may have been destroyed while the window was open.
            if (Live.Exists(place))
                RenderLayers.SetLayerRecursively(place, layer.index);
        }
    }
}
