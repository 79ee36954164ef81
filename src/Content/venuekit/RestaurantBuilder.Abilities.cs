using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Parts for guests with special abilities, and for selecting one of them with a boost.</remarks>
internal partial class RestaurantBuilder
{
    /// <summary>Centre of the question which guest the balloons are for.</summary>
    private protected virtual Vector2 ChoicePlace => new(Width / 2, 214);

    /// <summary>Adds a bell that swaps the first two parties in the queue.</summary>
    /// <param name="taughtIn">Level whose tutorial explains it. It is hidden until that is unlocked.</param>
    /// <param name="chapters">Chapters in which it exists.</param>
    public void SwapBell(Vector2 at, (int Chapter, int Level) taughtIn, params int[] chapters)
    {
        const string idle = "idle", ring = "ring", denied = "denied";
        var holder = Root("Swap Bell");
        // First, as it keeps the other components from starting.
        var rule = holder.AddComponent<VisibleFromLevel>();
        (rule.m_ChapterId, rule.m_LevelId) = taughtIn;
        holder.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = chapters;
        var bell = Child("Bell", holder, At(at));
        var shape = new SkeletonDraft().Bone("bell", "")
            .Slot("bell", "bell", m_Build.Art("abilities").SpriteOf("desk-bell"));
        shape.Clip(idle).Last(1000);
        shape.Clip(ring)
            .Turn("bell", (0, 0), (70, 7), (170, -7), (270, 5), (370, -3), (480, 0))
            .Squash("bell", (0, Vector2.One), (50, new Vector2(1.06f, 0.9f)), (200, Vector2.One));
        shape.Clip(denied).Move(
            "bell", (0, default), (60, new(0.06f, 0)), (140, new(-0.06f, 0)), (220, new(0.05f, 0)),
            (300, new(-0.04f, 0)), (380, default));
        var figure = bell.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName) = (m_SceneBundle.Add("swap_bell_skeleton", shape.Finish()), idle);
        bell.AddComponent<SkeletonComponentView>().m_Component.animation = figure;
        var area = bell.AddComponent<BoxCollider>();
        (area.Offset, area.Size) = (Offset(0, -62).AsVector2(), new Vector2(96, 150) / Artwork.PixelsPerUnit);
        bell.AddComponent<TappableComponentView>().m_Component.collider = area;
        var swap = bell.AddComponent<SwapCustomerComponentView>().m_Component;
        (swap.swapAnimation, swap.deniedAnimation, swap.idleAnimation) = (ring, denied, idle);
    }

    /// <summary>Adds balloons over a table that show the mood of its guests.</summary>
    /// <param name="chapters">Chapters in which they exist.</param>
    public void TableBalloons(SceneObject table, params int[] chapters)
    {
        const string still = "Still", wait = "Wait", dance = "Dance";
        // Sorted by its foot, just before the table.
        var holder = Child("Balloons", table, Offset(0, 16));
        holder.AddComponent<SortingGroup>();
        holder.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = chapters;
        var shape = new SkeletonDraft().Bone("balloons", "")
            .Slot("balloons", "balloons", m_Build.Art("abilities").SpriteOf("balloons"));
        shape.Loop(still, 4000).Turn("balloons", (0, -2), (2000, 2)).Scale("balloons", (0, 0.4f));
        shape.Loop(wait, 1200).Turn("balloons", (0, -7), (600, 7)).Scale("balloons", (0, 0.4f));
        shape.Loop(dance, 600).Turn("balloons", (0, -14), (300, 14)).Scale("balloons", (0, 0.4f), (150, 0.46f));
        var figure = Child("Figure", holder, Offset(46, -76)).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) =
            (m_SceneBundle.Add("table_balloons_skeleton", shape.Finish()), still, true);
        var trigger = holder.AddComponent<CustomerStationAnimationTrigger>();
        trigger.m_Skeletons = [figure];
        trigger.m_StateMap = m_SceneBundle.Add("table_balloons_map", new CustomerStateMap
        {
            m_Links =
            [
                new() { customerState = CustomerState.WaitingForRequest, alias = wait },
                new() { customerState = CustomerState.Consuming, alias = dance },
                new() { customerState = CustomerState.Leaving, alias = dance },
                new() { customerState = CustomerState.None, alias = still },
            ],
        });
    }

    /// <summary>Dims the rest of the venue while the player selects a guest.</summary>
    private void AddChoice()
    {
        var overlay = Root("Choice");
        var prompt = Pane.InWorld("Prompt", m_Build.Kit, new Vector2(600, 80), SortingLayer.Named("World UI Overlay"));
        var title = prompt.Title("Who wants to fly?", Tone.Coral, 520).SceneObject;
        title.AddComponent<StringSetter>().m_SetCommands = [new() { gameObject = title, stringLocId = "Choice:Guest" }];
        var effect = prompt.Part("Effect", new Rect(40, 42, 520, 52));
        effect.Fill("bubble");
        Pane.Localize(
            effect.Label("They float away", TextStyle.Body, new Rect(14, 4, 492, 44)), "Choice:Guest:Effect");
        prompt.Object.SetParent(overlay, keepWorld: false);
        prompt.Object.Transform.LocalPosition = At(ChoicePlace);
        var colours = Root("Choice Colours").AddComponent<ReplacementShaderListener>().view;
        (colours.m_ReplacementColor, colours.m_KeepsHue) = (Colour.Parse("#8C84A6"), true);
        colours.m_AlwaysExcludedRoots = [overlay.Transform];
        overlay.AddComponent<CustomerSelectionOverlayComponentView>().m_Component.customerPrompt = prompt.Object;
    }
}
