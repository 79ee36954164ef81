using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Counts identical actions in a row (chains). A different action, a pause or a lost guest resets the count.
/// </summary>
public sealed class ChainBonusSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Chain length beyond which there are no further effects.</summary>
    internal const int LongestShown = 10;

    private const string Asset = "ChainBonusAnim";

    /// <summary>Chain length above which the helper comments.</summary>
    private const int UsualLength = 3;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Chainables = contexts.game.GetGroup(GameMatcher.Chainable);

    /// <summary>Chains only fill the brisko meter, so players without it do not see them.</summary>
    private static bool AreChainsShown =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ChainBonus.Added(), GameMatcher.Paused.Added());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            foreach (var avatar in m_Chainables.GetEntities())
            {
                if (entity.isPaused)
                    avatar.ReplaceChainable(ChainBonusState.None, 1);
                else if (entity.hasChainBonus)
                    Continue(avatar, entity.chainBonus.chainBonus, entity.chainBonus.customerEntity);
            }
            if (entity.hasChainBonus)
                entity.Destroy();
        }
    }

    private void Continue(GameEntity avatar, ChainBonusState state, GameEntity? customer)
    {
        var (current, length) = (avatar.chainable.currentChain, avatar.chainable.chainAmount);
        if (state == ChainBonusState.None || state != current)
        {
            avatar.ReplaceChainable(state, 1);
            return;
        }
        var stats = LevelStatsUtils.LevelStatsEntity;
        if (length == 1)
            stats?.levelStats.chainBonuses.Add(1);
        var points = StaticConfigController.Instance.GetConstants()?.frenzyPointsPerChainBonus ?? 0;
        BriskoPointsUtils.Add(customer, points, m_Context);
        avatar.ReplaceChainable(state, ++length);
        if (length > 1)
            AudioManager.Instance.PlaySound(
                $"event:/sfx/general_gameplay/chain_{(length <= LongestShown ? length : "max")}",
                obj: customer is null ? null : GameEntityLink.GetLinkedGameObject(customer));
        var isPraised = Praise(state, length, customer);
        if (length > UsualLength)
            HelperUtils.AddSpeechBubble(m_Context, "HelperBigChain", [length.ToString()]);
        if (stats is null)
            return;
        if (stats.levelStats.chainBonuses.Count > 0)
            stats.levelStats.chainBonuses[^1] = length;
        LevelStatsUtils.ReplaceLevelStats(stats, stats.levelStats);
        CustomerUtils.TryAddChainBonusProjectPoints(customer, m_Context, length, isPraised);
    }

    /// <summary>
    /// Says at the guest how often the same was done in a row. No counter stays on the screen: it would seem to start again
    /// for no reason.
    /// </summary>
    /// <returns>False when there are no such words.</returns>
    private bool Praise(ChainBonusState state, int length, GameEntity? customer)
    {
        if (length is <= 1 or > LongestShown || !AreChainsShown || customer is null)
            return false;
        var place = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetChainBonusLocation(customer, m_Context));
        if (place == null)
            return false;
        var praise = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(Asset), place);
        if (praise == null)
            return false;
        praise.SceneObject.GetComponent<ChainPraise>()!.ShowAfter(
            GameEntityLink.GetLinkedGameObject(CustomerUtils.GetNotificationsLocation(customer, m_Context)), state, length,
            CustomerUtils.GetChainBonusProjectPoints(length));
        return true;
    }
}
