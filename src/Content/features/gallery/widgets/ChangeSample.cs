using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ChangeSample() : WidgetSample("One for another")
{
    public override void Add(Pane card, ContentBuild build)
    {
        // The soup gives way to the cake, and when that goes the tea comes.
        var (soup, cake, tea) = (Dish("soup", 24), Dish("cake", 24), Dish("tea", 24));
        cake.Object.IsActive = tea.Object.IsActive = false;
        Swap(soup, cake.Object);
        Swap(cake, null);
        cake.Object.AddComponent<OnDisableActivator>().m_NextObjectToEnable = tea.Object;

        var bell = card.TealButton("Ring", new Rect(140, 66, 104, 56));
        var icon = card.Picture("icon-bell", 300, 94, 1.4f).SceneObject;
        var ringing = icon.AddComponent<Animator>();
        ringing.Data = build.Bundle("bundle_gallery").Add("gallery_bell_clips", new AnimatorData()
            .AddState("Rest", new ClipDraft(icon).Finish(100))
            .AddState("Ring", new ClipDraft(icon).Scale(icon, (0, 1), (120, 1.3f), (300, 1)).Finish()));
        var press = card.Object.AddComponent<AnimatedButton>();
        (press.m_Animator, press.m_ClickAnimation, press.m_Button) = (ringing, "Ring", bell);

        // The star makes room for the guest.
        var guest = card.Picture("icon-smile", 170, 224, 1.3f).SceneObject;
        card.Tick("Guest", new Rect(226, 196, 134, 56), isChecked: true).Mark!
            .AddComponent<OnEnabledDisabledActivator>().m_RootsToAffect = [guest];
        var star = card.Picture("star-24", 170, 224);
        card.Object.AddComponent<VisibilityPositionAdjuster>().m_Adjustments =
        [
            new()
            {
                m_Adjuster = star.Transform,
                m_IsVisibleAdjustee = guest.AddComponent<IsVisible>(),
                m_DefaultTransform = card.Point("Middle", 170, 224).Transform,
                m_AdjustTransform = card.Point("Aside", 90, 224).Transform,
                m_AdjustIfVisible = true,
            },
        ];

        Pane Dish(string dish, float x) => card.Tile(new Rect(x, 50, 92, 92), $"dish-{dish}");

        static void Swap(Pane tile, SceneObject? next)
        {
            var swap = tile.Object.AddComponent<EnableOnPressedButton>();
            (swap.m_GameObjectToDisable, swap.m_GameObjectToEnable) = (tile.Object, next);
            tile.AsButton().Clicked.Calls(swap, s => s.OnButtonPressed);
        }
    }
}
