/*
 * Goes from each table of the level to its loot and from there to a tappable pile, which it flags
 * as tapped.
 */
namespace Marrowick.Game;

/// <summary>Collects tips for the player, one pile from each table.</summary>
public sealed class AutoCollectLootFromCustomersTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AutoCollectLootFromCustomersTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AutoCollectLootFromCustomersTutorialStepComponent step)
    {
        var game = Contexts.sharedInstance.game;
        foreach (var station in TutorialStations.Find(game))
        {
            // Takes the first loot spawn of the station and the first tappable node of that loot.
            // A table that lacks either is passed over.
            var loot = GameNodeUtils.FindFirst(station, game, static entity => entity.hasLootSpawn);
            var pile = loot is null ? null : GameNodeUtils.FindFirst(loot, game, static entity => entity.hasTappable);
            if (pile is not null)
                pile.isAutoTapped = true;
        }
        Finish(entity, step);
    }
}
