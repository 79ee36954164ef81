/*
 * Builds the window in which a player collects a gift, and adds it as a scene to the given bundle.
 * Add makes the panel with picture, reward row and button, and gives the modal a hidden tile from
 * MakeItem as the pattern for its rewards. The currency bar comes last, and its targets tell
 * CollectToHUD where rewards fly.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window with a guest's gift for a new level, collected by a tap.</summary>
internal sealed class CollectRewardScene(BundleDraft bundle, Artwork kit)
{
    private const float Width = 620, Height = 520, Tile = 116;

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kCollectRewardModal.name!, kit);
        screen.Layer("Background").Dim(0.6f);
        var modal = screen.Object.AddComponent<CollectRewardModal>();
        // Stays centred while the panel inside it slides in from the top.
        var place = screen.Middle("Window", Width, Height);
        var panel = place.Layer("Panel");
        panel.ComesIn(ScreenTransitionAnimator.SequenceType.SlideTop);
        panel.Fill("panel");
        panel.Glow(Width / 2, 170);
        Pane.Localize(panel.Title("Here you go!", Tone.Coral, 380), "RewardsModal:Title");
        modal.rewardBundleImage = panel.LatePicture(new Rect(Width / 2 - 80, 84, 160, 160));
        // Placeholder until the guest's own gift is known.
        modal.rewardBundleImage.m_NewImageSlot.Sprite = kit.SpriteOf("icon-gift");
        // The row is 560 wide: four tiles need 4 * 116 + 3 * 18 = 518, while five would need 652.
        var row = panel.Part("Rewards", new Rect(30, 256, Width - 60, Tile + 10));
        row.Line(gap: 18);
        modal.rewardContent = row.Object;
        modal.rewardObjectPrefab = MakeItem(panel);
        var collect = panel.GreenButton("Collect", new Rect(Width / 2 - 140, Height - 108, 280, 78));
        Pane.Localize(collect, "CollectReward:Collect");
        collect.Clicked.Calls(modal, m => m.OnConfirmButtonPressed);

        var bar = new CurrencyBar(screen, CurrencyBar.All);
        modal.m_CollectToHUD = screen.Object.AddComponent<CollectToHUD>();
        modal.m_CollectToHUD.flyToTargets = bar.Targets;
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private static SceneObject MakeItem(Pane panel)
    {
        var item = panel.RewardTile(new Rect(0, 0, Tile, Tile));
        item.Object.AddComponent<LayoutInputs>().Preferred = new Vector2(Tile) * Pane.Unit;
        // The pattern lies in the panel and not in the row, and must not show there itself.
        item.Object.IsActive = false;
        return item.Object;
    }
}
