namespace Marrowick.Game;

/// <summary>The list of those who come to a level.</summary>
public static partial class CustomerPartyUtils
{
    /// <summary>Empty when the answer says nothing of parties.</summary>
    public static PartyInstance[] ParsePartiesAndCreateInstances(DictParser parser) =>
        CreatePartyInstances(parser.GetParsedObjects("parties", Party.Parse));

    public static PartyInstance[] CreatePartyInstances(Party[] parties)
    {
        PartyInstance[] instances = [.. parties.Select(party => new PartyInstance(party))];
        SetInstanceIds(instances);
        return instances;
    }

    /// <summary>After the list has changed.</summary>
    public static void SetInstanceIds(PartyInstance[]? instances)
    {
        for (var i = 0; i < (instances?.Length ?? 0); i++)
            instances![i].InstanceId = i;
    }
}
