using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a cloud over a free table where the guest who is first in line would spoil the mood of neighbours, so that the
/// player can choose another. The guest says what the cloud means.
/// </summary>
public sealed class SpoiledMoodForecast : Component
{
    [Authored] internal SceneObject m_Cloud = null!;

    private static GameContext Context => Contexts.sharedInstance.game;

    protected override void LateFrame()
    {
        var next = CustomerUtils.GetMovableCustomer(Context.GetGroup(GameMatcher.CustomerParty).GetEntities());
        // On the way, the guest's words would cover tables.
        var isShown = next is { isAutoOccupyAbility: false, hasDestination2D: false }
            && FindRadius(next) is > 0 and var radius
            && GameNodeUtils.FindLinkedSceneParent(SceneObject, CustomerStationUtils.IsCustomerStation) is { } table
            && TableChoice.IsFreeFor(table, next) && HasNeighbour(table, radius);
        if (isShown && !m_Cloud.IsActive)
            SpeechBubbleUtils.Add(Context, ReactionType.Customer, "CustomerNoNeighbours", next!.id.value);
        SpoiledMoodView.Show(m_Cloud, isShown);
    }

    /// <summary>Returns how far the party spoils the mood of others.</summary>
    private static float FindRadius(GameEntity party)
    {
        var radius = 0f;
        foreach (var member in party.customerParty.memberAbilitySets)
        {
            foreach (var ability in member.abilities)
            {
                if (ability is LowerHappinessAbility spoiling
                    && spoiling.GetVenueOverride(LevelSelectionController.Instance.GetSelectedVenueId())
                        is { percent: > 0 } here)
                    radius = Math.Max(radius, here.radius);
            }
        }
        return radius;
    }

    private static bool HasNeighbour(GameEntity table, float radius)
    {
        var place = GameEntityLink.GetLinkedTransform(table);
        if (place == null)
            return false;
        radius *= place.Scale.Y;
        foreach (var other in Context.GetGroup(GameMatcher.CustomerStation).GetEntities())
        {
            if (other != table && GameNodeUtils.FoundAny(other, Context, LosesPatience)
                && GameEntityLink.GetLinkedTransform(other) is var neighbour && neighbour != null
                && Vector2.DistanceSquared(neighbour.Position.AsVector2(), place.Position.AsVector2()) <= radius * radius)
                return true;
        }
        return false;
    }

    private static bool LosesPatience(GameEntity party) =>
        CustomerUtils.IsInSeatedState(party) && !CustomerUtils.IsInProcessingState(party)
        && !CustomerUtils.IsInLeavingState(party);
}
