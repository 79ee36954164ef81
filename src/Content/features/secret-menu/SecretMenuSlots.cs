using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Lanterns that contain the rewards. Their origin is the upper edge.</summary>
internal sealed class SecretMenuSlots(ContentBuild build, Artwork art, Artwork signs)
{
    /// <summary>Distances at which the game places them, in pixels.</summary>
    public const float Pitch = 293, RowHeight = 377;

    /// <summary>Distance from the upper edge of a lantern to the centre of its button.</summary>
    public const float Button = Centre + 112;

    private const string Usual = "secret-slot-locked";

    private const float Middle = Pitch / 2;

    /// <summary>Distance from the upper edge to the centre of the lantern.</summary>
    private const float Centre = 158;

    private const float Scale = 1.15f;

    private readonly BundleDraft m_Bundle = build.Bundle("bundle_secret_menu_ui");

    /// <summary>Animations shared by all slots, created with the first one.</summary>
    private SkeletonData m_Rays = null!, m_Opening = null!;

    /// <param name="name">Name of the template.</param>
    /// <param name="lantern">Drawing of the closed lantern.</param>
    /// <param name="prize">Drawing behind the best reward of the row.</param>
    public SceneObject Add(
        string name, string lantern = Usual, string prize = "secret-pinned-free", bool isSingle = false)
    {
        if (m_Rays == null)
            (m_Rays, m_Opening) = (MakeRays(), MakeOpening());
        var (slot, view) = Make(name, RowHeight);
        var pictures = slot.With(art);
        var next = slot.Light(new Rect(Middle - 190, Centre - 200, 380, 400)).Object;
        (view.m_NextLight, next.IsActive) = (next, false);
        view.m_MysteryBoxRaysAnim = AddFigure(slot, "Rays", m_Rays);
        view.m_BackgroundImage = pictures.Picture(lantern, Middle, Centre, Scale);
        // Background for anything rarer than coins. Lanterns of the premium pass have their own.
        view.m_BackgroundImageAlternate = pictures.Picture(
            lantern == Usual ? "secret-slot-rare" : lantern, Middle, Centre, Scale);
        view.m_ReadyBackground = pictures.Picture("secret-slot-ready", Middle, Centre, Scale);
        view.m_ClaimedBackground = pictures.Picture("secret-slot-claimed", Middle, Centre, Scale);
        view.m_MysteryBoxChestAnim = AddFigure(slot, "Opening", m_Opening);
        // Covers the opening lantern, but not its light.
        view.m_BackgroundImageGrandPrize = pictures.Picture(prize, Middle, Centre + 8, Scale * 0.92f);
        Image[] later =
        [
            view.m_BackgroundImageAlternate, view.m_BackgroundImageGrandPrize, view.m_ReadyBackground,
            view.m_ClaimedBackground,
        ];
        foreach (var background in later)
            background.SceneObject.IsActive = false;
        AddReward(slot, view, Centre, 118);
        AddStates(slot, view, new Vector2(Middle + 66, Centre - 78), new Vector2(Middle, Button));
        if (isSingle)
            // They are in a row of their own, positioned by their centre.
            slot.Transform.Pivot = new Vector2(0.5f, 0.5f);
        else
        {
            AddNumber(slot, view, Centre - 102);
            AddMark(slot, view);
        }
        return Store(slot);
    }

    /// <summary>
    /// First reward of the pass, with a list of its other benefits. The row for everybody begins one place later, so Nell
    /// stands there.
    /// </summary>
    public SceneObject AddPassive()
    {
        const float centre = 172, line = 62, width = 190;
        var (slot, view) = Make("SecretMenuSlotPassive", RowHeight + 300);
        // Her wings, the widest clothes, stay within the slot when it is scrolled out of view.
        AddNell(slot.Point("Nell", Middle - 22, RowHeight + 288));
        view.m_BackgroundImage = slot.With(art).Picture("secret-slot-bonuses", Middle, centre, Scale);
        AddNumber(slot, view, centre - 128);
        view.m_PassiveRewardSuppliesAmount = AddBonus("icon-energy", 0, "SecretMenu:Bonus:Energy");
        view.m_PassiveRewardNIPSuppliesAmount = AddBonus("icon-event-energy", 1, "SecretMenu:Bonus:EventEnergy");
        view.m_PassiveRewardFoodTruckSuppliesAmount = AddBonus("icon-van", 2, "SecretMenu:Bonus:Shifts", 0.6f);
        AddStates(slot, view, new Vector2(Middle + 88, 66), new Vector2(Middle, centre + 130));
        return Store(slot);

        Label AddBonus(string icon, int place, string id, float scale = 0.8f)
        {
            var top = centre + (place - 1.5f) * line;
            var amount = slot.TextWithIcon(
                "10", TextStyle.Number, new Rect(Middle - width / 2, top, width, 36), build.Kit, icon, scale);
            Pane.Localize(
                slot.Label(
                    "energy", TextStyle.Small.Centred with { Size = 25 }, new Rect(Middle - 109, top + 32, 218, 30)),
                id);
            return amount;
        }
    }

    private void AddNell(Pane feet)
    {
        var nell = feet.Object.AddComponent<SkeletonGraphic>();
        (nell.Data, nell.TakesRays) = (build.Get<NellContent>().Skeleton, false);
        (nell.StartingAnimation, nell.StartingLoop) = (NellContent.Idle, true);
        NellContent.Dress(feet.Object);
    }

    private (Pane Slot, SecretMenuScrollerSlot View) Make(string name, float height)
    {
        var slot = Pane.Template(name, build.Kit, Pitch, height);
        slot.Transform.Pivot = new Vector2(0.5f, 1);
        var view = slot.Object.AddComponent<SecretMenuScrollerSlot>();
        (view.m_RootNode, view.m_Transform) = (slot.Object, slot.Transform);
        view.m_CanvasGroup = slot.Object.AddComponent<CanvasGroup>();
        view.m_TooltipPrefab = build.Get<KitContent>().Tooltip;
        view.m_TooltipAnchor = slot.Point("Tip", Middle, 60).Object;
        return (slot, view);
    }

    private static void AddReward(Pane slot, SecretMenuScrollerSlot view, float y, float size)
    {
        view.m_RewardImage = slot.LatePicture(new Rect(Middle - size / 2, y - size / 2 - 22, size, size));
        view.m_RewardAmount = slot.Label(
            "x5", TextStyle.On(Tone.Grape, 28), new Rect(Middle - 105, y + 42, 210, 40));
        view.m_HideOrShowIfRewardObjects = [view.m_RewardImage.SceneObject, view.m_RewardAmount.SceneObject];
    }

    /// <summary>Adds the number of the milestone on the upper rim of the lantern.</summary>
    private static void AddNumber(Pane slot, SecretMenuScrollerSlot view, float y)
    {
        var rim = slot.Point("Number", Middle, y);
        view.m_MilestoneNumberLabels =
            [rim.Label("3", TextStyle.Count with { Size = 25, Contour = Palette.Ink }, new Rect(-30, -16, 60, 32))];
        view.m_RepeatingMilestoneSymbols = [rim.Picture("icon-swap", 0, 0, 0.6f).SceneObject];
    }

    private static SkeletonGraphic AddFigure(Pane slot, string name, SkeletonData data)
    {
        var figure = slot.Point(name, Middle, Centre, Scale).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (data, false);
        return figure;
    }

    /// <summary>Rays behind a reward that can be taken.</summary>
    private SkeletonData MakeRays()
    {
        const int count = 12;
        const float period = 9000, size = 0.5f;
        var figure = new SkeletonDraft { UsualMix = 0 }.Bone("rays", "", scale: new Vector2(size));
        var rays = Enumerable.Range(0, count).Select(i => $"ray {i}").ToArray();
        foreach (var (i, ray) in rays.Index())
            figure.Bone(ray, "rays", angle: i * 360f / count).Slot(ray, ray).Picture(ray, ray, build.Kit.SpriteOf("ray"));
        var (idle, none) = (figure.Loop("Idle", period), figure.Loop("None", 1000));
        // The rays look the same after a third of a turn, so the loop has no visible jump.
        idle.Turn("rays", (0, 0), (period - 1, 120, Ease.Linear));
        foreach (var ray in rays)
        {
            idle.Show(ray, (0, ray));
            none.Show(ray, (0, ""));
        }
        return m_Bundle.Add("secret_menu_rays", figure.Finish());
    }

    /// <summary>The lantern swells, and stars fly out of it.</summary>
    private SkeletonData MakeOpening()
    {
        const string lantern = "lantern";
        const int count = 9;
        const float swelling = 360, burst = 640;
        var figure = new SkeletonDraft { UsualMix = 0 }.Bone(lantern, "").Slot(lantern, lantern)
            .Picture(lantern, lantern, art.SpriteOf("secret-slot-ready"));
        var stars = Enumerable.Range(0, count).Select(i => $"star {i}").ToArray();
        foreach (var star in stars)
            figure.Bone(star, "").Slot(star, star).Picture(star, star, build.Kit.SpriteOf("gleam"));
        var (closed, ready) = (figure.Loop("Closed", 1000), figure.Loop("ReadyCollect", 2400));
        var (opens, open) = (figure.Clip("OpenTransition"), figure.Clip("Open"));
        closed.Show(lantern, (0, ""));
        ready.Show(lantern, (0, lantern)).Turn(lantern, (0, -2), (1200, 2));
        opens.Show(lantern, (0, lantern)).Last(swelling)
            .Squash(lantern, (0, Vector2.One), (120, new(0.94f, 1.06f)), (swelling, new(1.18f, 1.1f), Ease.OutBack));
        open.Show(lantern, (0, lantern)).Last(burst)
            .Scale(lantern, (0, 1.16f), (burst, 1)).Fade(lantern, (0, 1), (burst, 0));
        foreach (var (i, star) in stars.Index())
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            closed.Show(star, (0, ""));
            ready.Show(star, (0, ""));
            opens.Show(star, (0, ""));
            open.Show(star, (0, star)).Move(star, (0, default), (burst, new Vector2(sin, cos) * 1.7f, Ease.OutQuadratic))
                .Scale(star, (0, 0.9f), (burst, 0)).Turn(star, (0, 0), (burst, 120));
        }
        return m_Bundle.Add("secret_menu_opening", figure.Finish());
    }

    /// <param name="badge">Position of a tick. A crown has the same height at the other side.</param>
    /// <param name="button">Centre of the button that takes the reward.</param>
    private void AddStates(Pane slot, SecretMenuScrollerSlot view, Vector2 badge, Vector2 button)
    {
        var locked = slot.Layer("Locked");
        var touch = locked.Part("Ask", new Rect(Middle - 90, 30, 180, 250));
        view.m_LockedButton = touch.AsButton();
        view.m_LockedButton.onTapped.Calls(view, v => v.OnLockedButtonPressed);
        view.m_LockedContent = locked.Object;
        var premium = slot.Layer("For the premium pass");
        premium.With(signs).Picture("secret-crown", 2 * Middle - badge.X, badge.Y, 1.2f);
        (view.m_Overlay, premium.Object.IsActive) = (premium.Object, false);

        var claimed = slot.Layer("Claimed");
        claimed.With(signs).Picture("secret-tick", badge.X, badge.Y, Scale);
        view.m_ClaimedContent = claimed.Object;

        var ready = slot.Layer("Ready");
        var collect = ready.TealButton("Collect", new Rect(button.X - 88, button.Y - 34, 176, 60));
        collect.SceneObject.Name = "Collect";
        view.m_ClaimText = collect.SceneObject.FindBelow<Label>(withInactive: true);
        collect.onTapped.Calls(view, v => v.OnClaimButtonPressed);
        (view.m_ClaimButtons, view.m_ReadyToClaimContent) = ([collect], ready.Object);
        view.m_Animator = slot.Object.AddComponent<Animator>();
        view.m_Animator.Data = Animate(slot.Object, ready.Object);
        foreach (var state in new[] { locked, claimed, ready })
            state.Object.IsActive = false;
    }

    /// <summary>Shows the required progress below the upper row, whose lanterns hang from the top of the board.</summary>
    private void AddMark(Pane slot, SecretMenuScrollerSlot view)
    {
        var mark = slot.Point("Mark", Middle, 340, Scale);
        var cord = mark.Part("Cord", new Rect(-2, -350, 4, 64)).Object.AddComponent<Image>();
        (cord.Colour, cord.TakesRays) = (Palette.Butter, false);
        mark.With(art).Picture("secret-mark-lit", 0, 0);
        view.m_ThresholdLabel = mark.Label("100", TextStyle.Number with { Size = 24 }, new Rect(-18, -20, 66, 40));
        view.m_MilestoneBadges = [mark.Object];
    }

    private AnimatorData Animate(SceneObject slot, SceneObject ready)
    {
        var rest = new ClipDraft(slot).Scale(slot, (0, 1)).Finish();
        return m_Bundle.Add($"{slot.Name}_motion", new AnimatorData()
            .AddState("Rest", rest)
            .AddState("ClaimBadgeBounce", Bounce(1.06f), loops: true)
            .AddState("ClaimBadgeBounceTall", Bounce(1.03f), loops: true)
            .AddState("Spin", new ClipDraft(slot).Turn(slot, (0, 0), (140, 9), (300, -7), (440, 4), (560, 0)).Finish())
            .AddState("Jump", new ClipDraft(slot).Scale(slot, (0, 1), (120, 1.12f), (260, 0.96f), (380, 1)).Finish()));

        AnimationClip Bounce(float size) => new ClipDraft(slot)
            .Scale(ready, (0, 1), (500, size), (1000, 1)).Finish();
    }

    private SceneObject Store(Pane slot) => m_Bundle.Add(slot.Object.Name, slot.Object);
}
