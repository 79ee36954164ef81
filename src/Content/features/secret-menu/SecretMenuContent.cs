/*
 * Assembles the feature "secret-menu": its pictures, its button on the map, its scene and its
 * windows. Add fills the bundles, Check looks for mistakes in the configuration, and ReadAsServer
 * reads the tables with the types that the feature expects. The scene and the windows get the same
 * SecretMenuSlots, which keeps animations for reuse.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Rewards of an episode.</summary>
internal sealed class SecretMenuContent() : FeatureContent("secret-menu")
{
    /// <summary>
    /// SecretMenuSlots names the same bundle in a literal of its own, so both must change together.
    /// </summary>
    private const string Pictures = "bundle_secret_menu_ui";

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        var pictures = build.Bundle(Pictures);
        pictures.Add("secret_menu_atlas", art.Atlas);
        var signs = build.Art($"{Name}/pictures");
        pictures.Add("secret_menu_pictures_atlas", signs.Atlas);
        pictures.Add("SecretMenuHudIcon", MakeHudIcon(build, pictures, signs));
        // The feature needs both bundles, since the scene uses templates and pictures that are
        // stored in the other one.
        build.AssetSets.Add(AssetRequirementNames.kSecretMenu, Pictures, ScenePaths.kSecretMenuModal.bundle!);
        // One instance for both users: it creates the animations of rays and opening once, and a
        // second instance would add them to the bundle again under the same names.
        var slots = new SecretMenuSlots(build, art, signs);
        new SecretMenuScene(build, art, signs, slots).Add();
        new SecretMenuWindows(build, art, signs, slots).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("packages", "passId", "premiumPassId");
        check.References("rewards", "participationRewardId", "substituteRewardId");
        check.ItemsWithoutTable("secretMenu");
        check.ItemsWithoutTable("secretMenuPremium");
        // Pearls buy what is missing for the next reward.
        check.EachRow(row =>
        {
            // Rows without a threshold are skipped before their rewardId is read. A row with a
            // threshold must have one. A single line of type "currency" with refId 2 among the
            // contents is enough for a report.
            if (row["threshold"] is not null && PackageTables.FindContents(check, (int)row["rewardId"]!)
                .Any(static line => $"{line["type"]} {line["refId"]}" == "currency 2"))
                check.Report(row, "pearls would buy pearls");
        });
    }

    /// <summary>
    /// The values are dropped, as the reading itself is the purpose. Of the fields of a row,
    /// interval and isChased may be missing and then count as 0 and false.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var menu = tables.GetChildDictParser("server", typeof(Configuration))
            .GetChildDictParser("secretMenu", typeof(Configuration));
        foreach (var number in (string[])
            ["passId", "premiumPassId", "energyCap", "currencyPerGem", "participationRewardId", "substituteRewardId"])
            menu.GetInt(number);
        foreach (var row in (string[])["free", "pass", "premium"])
            menu.GetParsedObjects(row, static node => (
                node.GetInt("id"), node.GetInt("threshold"), node.GetInt("rewardId"), node.GetOptInt("interval", 0),
                node.GetOptBool("isChased", false)));
    }

    private static SceneObject MakeHudIcon(ContentBuild build, BundleDraft bundle, Artwork art)
    {
        const float size = 2 * MapHudColumns.Radius;
        var icon = Pane.Template("SecretMenuHudIcon", build.Kit, size, size);
        var display = icon.Object.AddComponent<SecretMenuHudIconDisplay>();
        // The still picture and the bone of the animated lantern use the same scale, size / 82, so
        // that they match when one replaces the other.
        display.m_Still = icon.With(art).Picture("secret-hud", size / 2, size / 2, size / 82);
        display.m_IconAnim = icon.Point("Lantern", size / 2, size / 2).Object.AddComponent<SkeletonGraphic>();
        display.m_IconAnim.TakesRays = false;
        var lantern = new SkeletonDraft().Bone("lantern", "", scale: new Vector2(size / 82))
            .Slot("lantern", "lantern", art.SpriteOf("secret-hud"));
        lantern.Loop("Idle", 1000);
        // Hangs still until 5800, swings until 6350 and rests again until 6600, so the loop
        // restarts from an angle of 0.
        lantern.Loop("Active", 6600).Turn("lantern", (0, 0), (5800, 0), (5900, 9), (6050, -9), (6200, 6), (6350, 0));
        display.m_IconAnim.Data = bundle.Add("secret_menu_hud_lantern", lantern.Finish());

        var sale = icon.Part("Sale", new Rect(-4, 0, 44, 44));
        sale.Badge("%");
        (display.m_SaleIcon, sale.Object.IsActive) = (sale.Object, false);

        // Same position as in the other buttons of that column.
        var time = icon.Layer("Time");
        display.m_CountdownTimer = time.Object.AddComponent<MarrowickUITimer>();
        var left = display.m_CountdownTimer.m_TimerLabel =
            MapHudColumns.AddTime(time, new Vector2(size / 2, MapHudColumns.Middle - size / 2 - MapHudColumns.TimeTop));
        display.m_CountdownTimer.m_TimerContainer = left.SceneObject.Parent!;
        display.m_CountdownTimer.m_LongestShown = MapHudItemView.LastHours;
        Pane.ShowTimeLeft(display.m_CountdownTimer);
        return icon.Object;
    }
}
