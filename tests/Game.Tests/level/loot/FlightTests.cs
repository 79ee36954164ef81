/*
 * Tests how loot flies from a table to a counter on the HUD, and how that counter holds amounts
 * back until the pieces land. The constructor builds the scene that the tests share: a counter at
 * the goal, a collector that maps two target types to it, and an emitter below the table. The
 * tests spawn through the collector, pass time with Wait where something flies, and compare
 * callbacks or the held amount. The two reward tests register the path template themselves,
 * because its shape decides whether anything flies.
 */
using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game.Tests;

public class FlightTests : LevelTest
{
    private static readonly Vector3 s_Goal = new(-2, 3, 0);

    private readonly CollectToHUD m_Collector;
    private readonly GameEntity m_Table;

    public FlightTests()
    {
        var counter = SceneObject.Create("Counter").Transform;
        counter.Position = s_Goal;
        var coin = SceneObject.Draft("Coin");
        coin.AddComponent<SimpleFlyToHUDMovementController>();
        m_Collector = SceneObject.Create("Collector").AddComponent<CollectToHUD>();
        m_Collector.flyToTargets =
        [
            new() { targetType = FlyToTargetType.LevelGoal, targetTransform = counter },
            new() { targetType = FlyToTargetType.Coin, targetTransform = counter },
        ];
        m_Collector.emitPrefabs = [new() { targetType = FlyToTargetType.Coin, emitPrefab = coin }];

        m_Table = Place("Table");
        // The emitter hangs below this table, so pieces start from a shifted and scaled place and
        // must still end at the goal in world space.
        m_Table.view.gameObject!.Transform.Position = new Vector3(3, -1, 0);
        m_Table.view.gameObject.Transform.LocalScale = new Vector3(1.3f);
        SceneObject.Create("Emitter", Place("Anchor", m_Table, GameEntityTag.FlyToUILocation).view.gameObject)
            .AddComponent<FlyToUIManager>();
        Template(new AssetPath("bundle_common_ui", "FlyingCoin"),
            piece => piece.AddComponent<CurvePathMovementController>());
    }

    protected override string Tables =>
        "'currencies':[{'id':1, 'name':'coins', 'locIdNameSingular':'', 'locIdNamePlural':''}, "
        + "{'id':2, 'name':'gems', 'locIdNameSingular':'', 'locIdNamePlural':''}]";

    private static int HeldCoins => HudDeferredCurrency.Get(CurrencyType.kCoins);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(500, 10)]
    public void More_loot_is_more_pieces_and_all_end_at_the_goal(int count, int pieces)
    {
        Template("flying_path_coin", AddCurve);
        var arrived = 0;

        m_Collector.SpawnRewards(Game, FlyToTargetType.LevelGoal, FlyToUIType.COIN, count, m_Table, () =>
        {
            arrived++;
            Assert.Contains(
                Runtime.Scenes.FindAll<CurvePathMovementController>(),
                piece => Vector3.Distance(piece.Transform.Position, s_Goal) < 0.5f);
        });
        // With a usable path no callback runs inside SpawnRewards; each piece reports only on
        // landing.
        Assert.Equal(0, arrived);
        Wait(2);

        Assert.Equal(pieces, arrived);
        Assert.Empty(Runtime.Scenes.FindAll<CurvePathMovementController>());
    }

    /// <summary>
    /// The path template has no Start or End here, and the second row's target type has no entry in
    /// the collector either. The callbacks then run inside SpawnRewards, 2 for a count of 5, so no
    /// Wait is needed.
    /// </summary>
    [Theory]
    [InlineData(FlyToTargetType.LevelGoal)]
    [InlineData(FlyToTargetType.BriskoMeter)]
    public void Without_a_path_or_a_target_loot_arrives_at_once(FlyToTargetType target)
    {
        Template("flying_path_coin");
        var arrived = 0;

        m_Collector.SpawnRewards(Game, target, FlyToUIType.COIN, 5, m_Table, () => arrived++);

        Assert.Equal(2, arrived);
    }

    [Fact]
    public void Each_coin_that_lands_releases_its_share_and_the_last_the_rest()
    {
        var held = new List<int>();
        CollectToHUD.OnCollectToHUDTargetReached += _ => held.Add(HeldCoins);

        Assert.True(Earn(CurrencyType.kCoins, 40));
        Wait(2);

        // 40 coins fly as 15 pieces worth 40 / 15 = 2 each. The first 14 landings leave 38, 36 and
        // so on down to 12, and the last releases those 12 at once.
        Assert.Equal([.. Enumerable.Range(1, 14).Select(landed => 40 - 2 * landed), 0], held);
        Assert.False(m_Collector.IsFlying);
    }

    [Fact]
    public void No_counter_is_left_short_by_what_does_not_land()
    {
        Assert.False(Earn(CurrencyType.kCoins, 0));
        // Earn has already held back 3 gold when the spawn is refused, so the refusal has to give
        // them back.
        Assert.False(Earn(CurrencyType.kGold, 3));
        Earn(CurrencyType.kCoins, 40);
        Wait(0.8f);

        m_Collector.Cancel();

        Assert.Equal((0, 0), (HeldCoins, HudDeferredCurrency.Get(CurrencyType.kGold)));
    }

    private static void AddCurve(SceneObject path)
    {
        SceneObject.Draft("Start", path);
        var end = SceneObject.Draft("End", path);
        end.Transform.LocalPosition = new Vector3(1, 1, 0);
        // Control1 is a child of End, so it lies at (1, 1, 0) + (-1, 0, 0) = (0, 1, 0) in the
        // space of the path.
        SceneObject.Draft("Control1", end).Transform.LocalPosition = new Vector3(-1, 0, 0);
        SceneObject.Draft("Control2", end);
    }

    /// <summary>
    /// Holds the amount back before spawning, since landing, refusal and Cancel all release from
    /// what is held.
    /// </summary>
    private bool Earn(CurrencyType currency, int amount)
    {
        HudDeferredCurrency.Add(currency, amount);
        return m_Collector.SpawnEarnedItems(
            m_Table.view.gameObject!.Transform, [new ItemQuantity(AwardableItemType.Currency, (int)currency, amount)]);
    }
}
