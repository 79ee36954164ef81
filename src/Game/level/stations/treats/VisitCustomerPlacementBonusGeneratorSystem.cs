/*
 * Starts a treat when a ready stand is visited. It draws the rarity, creates a pending item linked
 * to the stand, starts the stand's countdown and ties the avatar to it.
 * GenerateCustomerPlacementBonusSystem takes over when the countdown is removed: it frees the
 * avatar and completes the item.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts making a treat when the heroine visits the stand, which keeps her busy for a moment.</summary>
public sealed class VisitCustomerPlacementBonusGeneratorSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity is
    {
        hasVisited: true, hasCustomerPlacementBonusGenerator: true, hasNumberDeck: true, hasStationConfig: true,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var generator in entities)
        {
            var avatar = StationUtils.GetVisitor(generator, m_Context);
            // Removed before the outcome is known, so a denied visit is used up as well and the
            // next one can trigger again.
            generator.RemoveVisited();
            // A stand that has no state yet counts as ready.
            if (avatar is null
                || generator is { hasStationState: true, stationState.value: not StationState.WaitingForRequest })
                StationUtils.Deny(generator, "HelperNotReady");
            else
                StartGeneratingPlacementBonus(generator, avatar);
        }
    }

    private void StartGeneratingPlacementBonus(GameEntity generator, GameEntity avatar)
    {
        // Each call takes a number from the deck, so it is drawn after the visit has been
        // accepted. Any number but 0 makes the treat rare.
        var isRare = StationUtils.TakeNextNumberFromDeck(generator) != 0;
        var item = m_Context.CreateEntity();
        item.AddPendingCustomerBonusItem(isRare);
        // The stand's id is how the item is found again when the countdown ends.
        item.AddLocationEntity(generator.id.value);

        var looks = generator.customerPlacementBonusGenerator;
        EntityAnimatorUtils.SetSkin(generator, PlacementBonusAssets.GetSkinForCustomerBonusItem(generator, isRare));
        generator.ReplaceCountdown(looks.avatarAnimationDuration);
        // The end of the countdown is ignored unless the stand is in this state, and the treat
        // would then never be completed.
        generator.ReplaceStationState(StationState.Requesting);

        // No duration is given, so the avatar stays put until the finished treat releases it.
        // While paused, a new destination doesn't count as leaving the stand.
        LevelPauseUtils.PausePathing(avatar);
        avatar.ReplacePlayerOccupyingStation(generator.id.value);
        avatar.ReplacePlayerAnimationOverride(looks.avatarAnimationName, looks.avatarFlipX, false, 0);
        StationUtils.CountUse(generator);
    }
}
