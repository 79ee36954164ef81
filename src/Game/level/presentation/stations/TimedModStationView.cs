using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a supply on the station until its processing time is over. In the game logic, it changes immediately in the
/// heroine's hand.
/// </summary>
public sealed class TimedModStationView : AStationStateListener
{
    [Authored] internal string m_DoneSfx = "";

    /// <summary>Played by the supply's animator when it returns to the hand.</summary>
    [Authored] internal string m_ReturnAnimation = "";

    private int m_SupplyEntityId = -1;

    protected override void Show(StationState state, GameEntity station)
    {
        var context = Contexts.sharedInstance.game;
        if (context.GetEntityWithId(m_SupplyEntityId) is { } done)
            Return(done);
        var next = state == StationState.Processing ? FindChangedSupply(station, context) : null;
        next?.isHidden = true;
        m_SupplyEntityId = next?.id.value ?? -1;
    }

    private void Return(GameEntity supply)
    {
        supply.isHidden = false;
        AudioManager.Instance.PlaySound(m_DoneSfx, obj: SceneObject);
        var animator = GameEntityLink.GetLinkedMonoBehaviour<Animator>(supply);
        if (animator != null)
            animator.Play(m_ReturnAnimation);
    }

    private static GameEntity? FindChangedSupply(GameEntity station, GameContext context)
    {
        var hand = ContainerUtils.GetContainers(StationUtils.GetVisitor(station, context), context)
            .Where(hand => hand.hasPickupTracker)
            .MaxBy(hand => hand.pickupTracker.globalPickupIndex);
        return ContainerUtils.GetOccupant(hand, context);
    }
}
