using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules, a supply is changed in the hand at once. For the eye it lies on the station until that is done, and
/// only then comes back.
/// </summary>
public sealed class TimedModStationView : AStationStateListener
{
    [Authored] internal string m_DoneSfx = "";

    /// <summary>What the supply's own animator plays when it is back in the hand.</summary>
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
