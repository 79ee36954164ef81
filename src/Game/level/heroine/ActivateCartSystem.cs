/*
 * Reacts to a Cart component on an attendant by creating a cart entity and hanging it below the
 * attendant's anchor tagged CartLocationLeft. TryAddCart checks the station id, the anchor and the
 * station's level configuration in turn, and Fail logs the first problem found.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Activates the heroine's cart in venues that have one.</summary>
public sealed class ActivateCartSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Cart.Added());

    protected override bool Filter(GameEntity entity) => entity is { isAttendant: true, hasCart: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var attendant in entities)
        {
            // A failure ends the batch, so attendants after it are not tried.
            if (!TryAddCart(attendant))
                return;
        }
    }

    /// <summary>
    /// Returns false so that a check can log and leave in one statement.
    /// </summary>
    private static bool Fail(string problem)
    {
        DebugUtils.LogError(problem);
        return false;
    }

    private bool TryAddCart(GameEntity attendant)
    {
        if (attendant.cart.stationId == 0)
            return Fail("The cart station Id is not set. Set the appropriate Station Id in the editor!");
        var anchor = GameNodeUtils.FindFirst(
            attendant, m_Context, static entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.CartLocationLeft));
        if (anchor is null)
            return Fail("CartParentLeftEntity is null!!");
        // The prefab depends on the station's current level in the player's data.
        if (PlayerDataController.Instance.GetCurrentStationLevelByStationId(attendant.cart.stationId)
            is not { prefab: { } prefab })
            return Fail("stationLevelConfig is null!");
        // Created after the checks have passed, so a failed attempt leaves no entity behind.
        var cart = m_Context.CreateEntity();
        EntityAssetPoolerUtils.View(cart, prefab.Path, notInPool: true);
        EntityGameObjectUtils.AddChild(anchor, cart, m_Context, isResetPosition: true);
        return true;
    }
}
