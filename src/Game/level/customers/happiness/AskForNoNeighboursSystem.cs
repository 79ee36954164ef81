using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Lets a guest who spoils the mood of neighbours ask for a table without any, once per visit: when first in line, while
/// some free tables have neighbours and others have none. In each run of the game, the first of them also says it at the
/// table, when the cloud appears: there may have been no choice, or no time to read it.
/// </summary>
public sealed class AskForNoNeighboursSystem(Contexts contexts) : IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerParty);
    private readonly Group<GameEntity> m_Tables = contexts.game.GetGroup(GameMatcher.CustomerStation);
    private readonly Group<GameEntity> m_Areas = contexts.game.GetGroup(GameMatcher.AreaOfEffectBoost);

    /// <summary>Entity id of the party that has asked last.</summary>
    private int m_LastId = -1;

    public void Execute()
    {
        // The player could do nothing about it.
        if (CustomerStationUtils.DoGuestsSeatThemselves(m_Context))
            return;
        if (!GameState.Of<Remarks>().HasCloudBeenExplained
            && Array.Find(m_Areas.GetEntities(), ExplainGuestsSystem.SpoilsMoods) is { } member
            && CustomerUtils.GetParentCustomer(member, m_Context) is { } seated)
        {
            GameState.Of<Remarks>().HasCloudBeenExplained = true;
            Ask(seated);
        }
        // On the way, the guest's words would cover tables.
        if (CustomerUtils.GetMovableCustomer(m_Parties.GetEntities())
                is not { isAutoOccupyAbility: false, hasDestination2D: false } next
            || next.id.value == m_LastId || FindRadius(next) is not (> 0 and var radius))
            return;
        var free = Array.FindAll(m_Tables.GetEntities(), table => TableChoice.IsFreeFor(table, next));
        var numWithNeighbours = free.Count(table => HasNeighbour(table, radius));
        if (numWithNeighbours == 0 || numWithNeighbours == free.Length)
            return;
        m_LastId = next.id.value;
        Ask(next);
    }

    /// <summary>Returns how far the party spoils the mood of others.</summary>
    private static float FindRadius(GameEntity party)
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        return party.customerParty.memberAbilitySets.SelectMany(static member => member.abilities)
            .Select(ability => AreaOfEffectBooster.Instance.CreateArea(
                ability, BoostEffect.Type.SetHappinessPercent, venueId))
            .DefaultIfEmpty().Max(static area => area is { instant: false } ? area.radius2D : 0);
    }

    private static bool LosesPatience(GameEntity party) =>
        CustomerUtils.IsInSeatedState(party) && !CustomerUtils.IsInProcessingState(party)
        && !CustomerUtils.IsInLeavingState(party);

    private void Ask(GameEntity party) =>
        SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerNoNeighbours", party.id.value);

    private bool HasNeighbour(GameEntity table, float radius)
    {
        var place = GameEntityLink.GetLinkedTransform(table);
        if (place == null)
            return false;
        radius *= place.Scale.Y;
        return Array.Exists(
            m_Tables.GetEntities(),
            other => other != table && GameNodeUtils.FoundAny(other, m_Context, LosesPatience)
                && GameEntityLink.GetLinkedTransform(other) is var neighbour && neighbour != null
                && Vector2.DistanceSquared(neighbour.Position.AsVector2(), place.Position.AsVector2()) <= radius * radius);
    }

    private sealed class Remarks
    {
        public bool HasCloudBeenExplained { get; set; }
    }
}
