using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Counts identical actions in a row (chains). A different action, a pause or a lost guest resets the count.
/// </summary>
public sealed class ChainBonusSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string Asset = "ChainBonusAnim";

    /// <summary>Chain length beyond which the effects no longer change.</summary>
    private const int LongestShown = 10;

    /// <summary>Chain length above which the helper comments.</summary>
    private const int UsualLength = 3;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Chainables = contexts.game.GetGroup(GameMatcher.Chainable);
    private readonly Group<GameEntity> m_Displays = contexts.game.GetGroup(GameMatcher.ChainBonusHUD);

    /// <summary>Chains only fill the brisko meter, so players without it do not see them.</summary>
    private static bool AreChainsShown =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);

    private AFlashAnimController? Counter => m_Displays.First?.chainBonusHUD.chainNumberAnim;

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
                    Break(avatar, ChainBonusState.None);
                else if (entity.hasChainBonus)
                    Continue(avatar, entity.chainBonus.chainBonus, entity.chainBonus.customerEntity);
            }
            if (entity.hasChainBonus)
                entity.Destroy();
        }
    }

    private static void PlayLabels(
        AFlashAnimController? player, int chain, bool willLoopFinalLabel, params string[] parts)
    {
        if (player == null)
            return;
        player.SceneObject.IsActive = true;
        player.PlaySequence([.. parts.Select(part => $"{chain}x_{part}")], willLoopFinalLabel);
    }

    private void Continue(GameEntity avatar, ChainBonusState state, GameEntity? customer)
    {
        var (current, length) = (avatar.chainable.currentChain, avatar.chainable.chainAmount);
        if (state == ChainBonusState.None || state != current)
        {
            Break(avatar, state);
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
        Show(length, customer);
        if (length > UsualLength)
            HelperUtils.AddSpeechBubble(m_Context, "HelperBigChain", [length.ToString()]);
        if (stats is null)
            return;
        if (stats.levelStats.chainBonuses.Count > 0)
            stats.levelStats.chainBonuses[^1] = length;
        LevelStatsUtils.ReplaceLevelStats(stats, stats.levelStats);
        CustomerUtils.TryAddChainBonusProjectPoints(customer, m_Context, length);
    }

    private void Break(GameEntity avatar, ChainBonusState next)
    {
        var (current, length) = (avatar.chainable.currentChain, avatar.chainable.chainAmount);
        if (length > 1 && current != ChainBonusState.None && AreChainsShown)
            PlayLabels(Counter, Math.Min(length, LongestShown), willLoopFinalLabel: false, "outro");
        avatar.ReplaceChainable(next, 1);
    }

    /// <summary>Shows the length on the HUD and at the guest. Nothing is shown beyond the longest chain.</summary>
    private void Show(int length, GameEntity? customer)
    {
        if (length is <= 1 or > LongestShown || !AreChainsShown)
            return;
        PlayLabels(Counter, length, willLoopFinalLabel: true, "intro", "idle");
        if (customer is not null && CustomerUtils.GetChainBonusLocation(customer, m_Context) is { } location
            && GameEntityLink.GetLinkedGameObject(location) is var place && place != null)
            PlayLabels(
                FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(Asset), place), length,
                willLoopFinalLabel: false, "intro", "idle", "outro");
    }
}
