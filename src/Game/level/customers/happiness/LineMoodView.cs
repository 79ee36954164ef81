using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the mood of a party in line, from the moment it grows impatient.</summary>
public sealed class LineMoodView : Component
{
    /// <summary>Share of a full meter. The face is still happy then, so that players see in line how it changes.</summary>
    private const float Shown = 0.72f;

    [Authored] internal HappinessMoodView m_Meter = null!;

    protected override void LateFrame()
    {
        var party = GameNodeUtils.FindLinkedSceneParent(SceneObject, CustomerPartyUtils.HasCustomerParty);
        var fill = party is not null && CustomerUtils.IsInLineState(party)
            ? EntityHappinessUtils.GetHappinessPercentForCustomer(party, Contexts.sharedInstance.game, 100) / 100
            : 1;
        m_Meter.SceneObject.IsActive = fill <= Shown;
        if (fill <= Shown)
            m_Meter.m_Fill.OwnMaterial.Set(EntityHappinessUtils.kFillProperty, Math.Max(fill, 0));
    }
}
