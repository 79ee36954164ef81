namespace Marrowick.Game;

/// <summary>Entry in the list of parties that visit a level.</summary>
public sealed class PartyInstance(Party partyData)
{
    public Party PartyData { get; } = partyData;

    /// <summary>Index in the list.</summary>
    public int InstanceId { get; set; }

    /// <summary>Spawn index that replaces the list index; −1 for none.</summary>
    public int OverrideSpawnIndex { get; set; } = -1;

    public bool IsTutorialParty { get; set; }

    public override string ToString() =>
        $"PartyInstance(InstanceId={InstanceId}, OverrideSpawnIndex={OverrideSpawnIndex}, "
        + $"IsTutorialParty={IsTutorialParty})";
}
