using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Swaps the first two parties in line when the player rings the bell. While they are still walking up, it waits for them.
/// </summary>
public sealed class SwapCustomersSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IExecuteSystem
{
    private const string SwapSound = "event:/sfx/general_gameplay/customer_swap_shuffle";
    private const string RefusalSound = "event:/sfx/general_gameplay/customer_swap_shuffle_disabled";

    /// <summary>Distance by which each party steps aside for the other.</summary>
    private const float SideStep = 0.6f;

    /// <summary>Until they meet. They need twice as long for the whole way.</summary>
    private const float SideStepSeconds = 0.2f;

    /// <summary>Seconds after a swap within which another ring is part of a double click.</summary>
    private const float DoubleClick = 1;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerParty);

    /// <summary>The bell that was rung early, and for whom.</summary>
    private (GameEntity Bell, GameEntity First, GameEntity Second)? m_Early;

    private double m_SwapTime = double.NegativeInfinity;

    void IExecuteSystem.Execute()
    {
        Execute();
        if (m_Early is not var (bell, first, second))
            return;
        var haveArrived = !first.hasDestination2D && !second.hasDestination2D;
        var areStillInFront = CustomerUtils.HasCustomerState(first, CustomerState.ReadyToTravel)
            && CustomerUtils.HasCustomerState(second, CustomerState.ReadyToSwap);
        if (areStillInFront && !haveArrived)
            return;
        m_Early = null;
        if (areStillInFront)
            TrySwapCustomers(bell);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) => entity is { isTapped: true, hasSwapCustomer: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        entities.ForEach(TrySwapCustomers);
    }

    private static void Answer(GameEntity swapControl, string animation, string sound)
    {
        EntityAnimatorUtils.AnimateSkeletonSequence(
            swapControl, [animation, swapControl.swapCustomer.idleAnimation], loopFinalState: true);
        AudioManager.Instance.PlaySound(sound, obj: GameEntityLink.GetLinkedGameObject(swapControl));
    }

    /// <summary>Swaps the parties if both are standing still and the first has not cut in line.</summary>
    private void TrySwapCustomers(GameEntity swapControl)
    {
        m_Early = null;
        var head = Find(CustomerState.ReadyToTravel);
        if (head is { isCutsInLine: true })
        {
            Answer(swapControl, swapControl.swapCustomer.deniedAnimation, RefusalSound);
            RefusedSwap.Answer(head, m_Context);
            return;
        }
        if (head is null || Find(CustomerState.ReadyToSwap) is not { } second)
        {
            if (TryAwaitArrival(swapControl))
                return;
            StationUtils.Deny(swapControl);
            RefusedSwap.Answer(head, m_Context);
            return;
        }
        RefusedSwap.Forget();
        m_SwapTime = Runtime.Clock.GameTime;
        GameNodeUtils.Swap(head, second, m_Context);
        StepAside(head, SideStep);
        StepAside(second, -SideStep);
        // Kept taps follow in the next frame, before the line is updated.
        CustomerStationUtils.ReplaceCustomerState(head, CustomerState.ReadyToSwap);
        CustomerStationUtils.ReplaceCustomerState(second, CustomerState.ReadyToTravel);
        Answer(swapControl, swapControl.swapCustomer.swapAnimation, SwapSound);
        if (LevelStatsUtils.LevelStatsEntity is { } stats)
            stats.levelStats.swapsUsed++;
    }

    /// <returns>False when fewer than two parties are there, or have just changed places.</returns>
    private bool TryAwaitArrival(GameEntity swapControl)
    {
        var parties = m_Parties.GetEntities();
        if (Runtime.Clock.GameTime < m_SwapTime + DoubleClick
            || Array.Find(parties, static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel))
                is not { } first
            || Array.Find(parties, static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToSwap))
                is not { } second)
            return false;
        m_Early = (swapControl, first, second);
        return true;
    }

    /// <summary>Lets the parties walk past each other instead of through each other.</summary>
    private void StepAside(GameEntity party, float way)
    {
        var members = GameEntityLink.GetLinkedTransform(CustomerStationUtils.GetMembersParent(party, m_Context));
        if (members != null)
            members.TweenLocalPosition(way * Vector3.UnitX, SideStepSeconds).From(Vector3.Zero)
                .WithEase(Ease.OutSine).Repeat(2, goesBack: true);
    }

    private GameEntity? Find(CustomerState state) => Array.Find(
        m_Parties.GetEntities(), party => !party.hasDestination2D && CustomerUtils.HasCustomerState(party, state));
}
