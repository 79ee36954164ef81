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

    private double m_SwapTime = double.NegativeInfinity;

    /// <summary>Whether the player has rung the bell for parties who are still walking up.</summary>
    internal static bool IsSwapDue => Early.Ring is not null;

    private static EarlyRing Early => GameState.Of<EarlyRing>();

    void IExecuteSystem.Execute()
    {
        Execute();
        if (Early.Ring is not var (bell, first, second))
            return;
        if (Find(CustomerState.ReadyToTravel) != first || Find(CustomerState.ReadyToSwap) != second)
            Early.Ring = null;
        else if (!first.hasDestination2D && !second.hasDestination2D)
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
        Early.Ring = null;
        var head = FindStanding(CustomerState.ReadyToTravel);
        if (head is { isCutsInLine: true })
        {
            Answer(swapControl, swapControl.swapCustomer.deniedAnimation, RefusalSound);
            RefusedSwap.Answer(head, m_Context);
            return;
        }
        if (head is null || FindStanding(CustomerState.ReadyToSwap) is not { } second)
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
        if (Runtime.Clock.GameTime < m_SwapTime + DoubleClick
            || Find(CustomerState.ReadyToTravel) is not { } first || Find(CustomerState.ReadyToSwap) is not { } second)
            return false;
        Early.Ring = (swapControl, first, second);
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

    private GameEntity? Find(CustomerState state) =>
        Array.Find(m_Parties.GetEntities(), party => CustomerUtils.HasCustomerState(party, state));

    private GameEntity? FindStanding(CustomerState state) =>
        Find(state) is { hasDestination2D: false } party ? party : null;

    private sealed class EarlyRing
    {
        public (GameEntity Bell, GameEntity First, GameEntity Second)? Ring { get; set; }
    }
}
