namespace Marrowick.Game;

/// <summary>A party's place in the list of those who come to a level.</summary>
public sealed class PartyInstance(Party partyData)
{
    public Party PartyData { get; } = partyData;

    /// <summary>The place itself, from 0.</summary>
    public int InstanceId { get; set; }

    /// <summary>The number that it answers to in place of its own; −1 for none.</summary>
    public int OverrideSpawnIndex { get; set; } = -1;

    public bool IsTutorialParty { get; set; }

    public override string ToString() =>
        $"PartyInstance(InstanceId={InstanceId}, OverrideSpawnIndex={OverrideSpawnIndex}, "
        + $"IsTutorialParty={IsTutorialParty})";
}
