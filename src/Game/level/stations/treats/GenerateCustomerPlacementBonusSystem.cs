/*
 * Finishes a treat when the countdown of its stand is removed during the Requesting state. The
 * avatar is released first. Then the pending item that was created for this stand at the start of
 * the visit gets its reward, sounds, prefab and skin, and the stand becomes Occupied. The item
 * stays pending, which lets other systems hold it on the stand or place it at a table.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates the treat when the heroine has finished making it.</summary>
public sealed class GenerateCustomerPlacementBonusSystem : ObservableReactiveSystem<GameEntity>
{
    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Avatars;
    private readonly Group<GameEntity> m_Items;

    public GenerateCustomerPlacementBonusSystem(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
        m_Avatars = m_Context.GetGroup(GameMatcher.PlayerAvatar);
        m_Items = m_Context.GetGroup(GameMatcher.PendingCustomerBonusItem);
    }

    /// <summary>Creates the pool, if the chapter has a stand for treats.</summary>
    public static void PoolCustomerStationBonusPrefabs(int maxClones)
    {
        // Pools only if the prefab's path is in the bundle queue.
        if (PlacementBonusAssets.GetBonusPrefabPath() is var path && DLCController.Instance.BundleQueue.Contains(path))
            EntityAssetPoolerUtils.TryPoolAsync(path, maxClones);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// The state separates the making of a treat from the cooldown, which runs on the same stand in
    /// another state. A countdown that was started again in the meantime is skipped.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCustomerPlacementBonusGenerator: true, hasStationConfig: true, hasCountdown: false }
        && StationUtils.IsInState(entity, StationState.Requesting);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Done once for the batch rather than for each stand. The pause check leaves an avatar
        // that can already move untouched.
        if (m_Avatars.First is { } avatar && LevelPauseUtils.IsPathingPaused(avatar))
            Release(avatar);
        foreach (var generator in entities)
        {
            // The location links an item to its stand. Items that already have a bonus are
            // finished treats and must not be given a second reward.
            var item = Array.Find(
                m_Items.GetEntities(),
                item => item is { hasLocationEntity: true, hasCustomerPlacementBonus: false }
                    && item.locationEntity.locationEntityId == generator.id.value);
            if (item is not null)
            {
                // The item keeps its rarity in the pending component, which both calls read, so
                // that component must still be there.
                AddCustomerPlacementBonus(item, generator);
                AddBonusPrefab(item, generator);
            }
            generator.ReplaceStationState(StationState.Occupied);
        }
    }

    /// <summary>
    /// Undoes what the visit set up: the pause, the occupied station and the animation. The pause
    /// was started without a duration, so movement has to be resumed explicitly.
    /// </summary>
    private static void Release(GameEntity avatar)
    {
        LevelPauseUtils.ResumePathing(avatar);
        if (avatar.hasPlayerOccupyingStation)
            avatar.RemovePlayerOccupyingStation();
        if (avatar.hasPlayerAnimationOverride)
            avatar.RemovePlayerAnimationOverride();
    }

    private static void AddCustomerPlacementBonus(GameEntity item, GameEntity generator)
    {
        var looks = generator.customerPlacementBonusGenerator;
        var output = StationUtils.GetSupplyForStationOutputOrAssert(generator);
        // The reward comes from the player's level of the stand's output supply. Without an output
        // or a level, coins and hearts are both 0.
        var level = output is null
            ? null
            : PlayerDataController.Instance.GetSupplyLevelByIdAndLevel(output.id, -1, allowAlternate: true);
        var isRare = item.pendingCustomerBonusItem.rare;
        var factor = isRare ? looks.rareBonusMultiplier : 1;
        // MathF.Round takes halves to the nearest even number, so a product of 12.5 gives 12 and
        // one of 13.5 gives 14.
        item.ReplaceCustomerPlacementBonus(
            (int)MathF.Round((level?.instantCoins ?? 0) * factor),
            (int)MathF.Round((level?.instantHearts ?? 0) * factor),
            isRare ? looks.itemPlacedRareSfx : looks.itemPlacedSfx,
            isRare ? looks.itemCollectedRareSfx : looks.itemCollectedSfx);
    }

    private static void AddBonusPrefab(GameEntity item, GameEntity generator)
    {
        EntityAssetPoolerUtils.View(item, PlacementBonusAssets.GetBonusPrefabPath());
        EntityAnimatorUtils.SetSkin(
            item, PlacementBonusAssets.GetSkinForCustomerBonusItem(generator, item.pendingCustomerBonusItem.rare));
        // The starting animation is optional: null and an empty name both skip it.
        if (generator.customerPlacementBonusGenerator.itemStartingAnimationName is { Length: > 0 } animation)
            EntityAnimatorUtils.Animate(item, animation);
    }
}
