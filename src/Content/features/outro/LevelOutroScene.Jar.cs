/*
 * Adds the jar to the star phase, and to a star the pearls that go into it. AddJar builds the
 * figure, its contents and the burst, then registers the jar's mouth with the collector as the
 * target of VaultGems. It borrows the pearl that AddFlights has registered, so AddFlights must
 * have filled the collector before. AddStar calls AddPearls for each star it builds.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The oyster jar beside the stars, if there is one, collects their pearls.</remarks>
internal sealed partial class LevelOutroScene
{
    private static readonly Vector2 s_JarPlace = new(1300, 300);

    private void AddJar(Phase1 phase, Pane all, CollectToHUD collector)
    {
        var node = all.Point("Jar", s_JarPlace.X, s_JarPlace.Y);
        phase.m_PackAndSaveNode = node.Object;
        phase.m_VaultPig = node.Object.AddComponent<PackAndSaveOutroPiggy>();
        node.Light(new Rect(-120, -190, 240, 240));
        var jar = phase.m_VaultPig.m_PigAnim = node.Point("Figure", 0, 0, 0.72f).Object.AddComponent<SkeletonGraphic>();
        (jar.Data, jar.StartingAnimation, jar.StartingLoop, jar.TakesRays) =
            (m_Bundle.Add("outro_jar", JarFigure.Make(build.Art("vault"))), "Idle3", true, false);

        var contents = node.Part("Contents", new Rect(-70, 8, 140, 46));
        contents.Fill("chip");
        var display = phase.m_VaultPig.m_ButtonPriceDisplay = contents.Object.AddComponent<PriceDisplay>();
        display.m_PriceLabel = contents.Label("15", TextStyle.Number);

        var area = ChestClips.LightArea;
        // Centred on a spot 90 above the node, as y grows downwards. The same area goes to AddTo,
        // so the drawn bursts and this rectangle agree in size.
        var burst = node.Part("Burst", new Rect(-area.Width / 2, -area.Height / 2 - 90, area.Width, area.Height));
        burst.Object.AddComponent<CanvasMesh>().TakesRays = false;
        burst.Object.AddComponent<CanvasFlashAnimRenderer>().Data =
            new ChestClips(build.Art("chests")).DrawBursts().AddTo(m_Bundle, "outro_jar_burst", area);
        phase.m_VaultPig.m_CollectAnimController = burst.Object.AddComponent<CanvasFlashAnimController>();

        var mouth = node.Point("Mouth", 0, -120);
        collector.flyToTargets.Add(
            new FlyToTarget { targetType = FlyToTargetType.VaultGems, targetTransform = mouth.Transform });
        // First throws if the collector has no Gold entry yet. With the shared prefab, a pearl
        // bound for the jar looks like one bound for the currency bar.
        var pearl = collector.emitPrefabs.First(static prefab => prefab.targetType == FlyToTargetType.Gold);
        collector.emitPrefabs.Add(new EmitPrefab
        {
            targetType = FlyToTargetType.VaultGems, emitPrefab = pearl.emitPrefab,
        });
    }

    /// <summary>Shows the pearls that the star pays into the jar.</summary>
    private static void AddPearls(SingleStar star, Pane root)
    {
        var pearls = root.Point("For the jar", 62, -64);
        pearls.Picture("icon-pearl", -14, 0, 0.7f);
        star.m_VaultEventRewardCountText = pearls.Label("1", s_OverStar, new Rect(6, -22, 44, 44));
        // Refers to the whole point, not just the picture, so icon and number are shown or hidden
        // together.
        star.m_VaultRewardIcon = pearls.Object;
    }
}
