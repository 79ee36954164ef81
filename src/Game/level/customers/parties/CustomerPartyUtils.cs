namespace Marrowick.Game;

/// <summary>The list of those who come to a level.</summary>
public static partial class CustomerPartyUtils
{
    /// <summary>That of a tutorial while it has one, else the server's. Null outside a level.</summary>
    public static PartyInstance[]? Parties
    {
        get => TutorialManager.Instance.Parties
            ?? LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse();
        set
        {
            if (TutorialManager.Instance.Parties is not null)
                TutorialManager.Instance.Parties = value;
            else
                LevelConfigController.Instance.CurrentStartResponse?.SetParties(value);
        }
    }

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

    /// <summary>Goes round the source as often as it takes. The entries themselves are appended, not copies.</summary>
    public static void CopyFromPartyAndAppendToOtherParty(
        int copyCount, PartyInstance[]? source, ref PartyInstance[]? parties)
    {
        if (source is null or [] || copyCount <= 0)
            return;
        var block = new PartyInstance[copyCount];
        for (var i = 0; i < copyCount; i++)
        {
            block[i] = source[i % source.Length];
            block[i].OverrideSpawnIndex = i % source.Length;
            block[i].IsTutorialParty = false;
        }
        parties = [.. parties ?? [], .. block];
        SetInstanceIds(parties);
    }

    public static int GetPartyCount() => Parties?.Length ?? 0;

    /// <summary>The place in the list of the entry that answers to a number.</summary>
    public static int GetPartySpawnArrayIndex(int spawnIndex)
    {
        var inTutorial = TutorialManager.Instance.InTutorialMode;
        var place = Array.FindIndex(
            Parties ?? [],
            party => party.IsTutorialParty == inTutorial
                && party.OverrideSpawnIndex >= 0 && party.OverrideSpawnIndex == spawnIndex);
        return place >= 0 ? place : spawnIndex;
    }

    public static PartyInstance? GetPartyByIndex(int spawnIndex) =>
        Parties?.ElementAtOrDefault(GetPartySpawnArrayIndex(spawnIndex));

    /// <summary>A tutorial's parties go first only while it has a step that brings some.</summary>
    public static PartyInstance? GetPartyById(int partyId)
    {
        var wantsTutorialParty = TutorialManager.Instance.ActiveTutorial is { } tutorial
            && (tutorial.GetHasStepType(TutorialStepType.CreateVenuePartyList)
                || tutorial.GetHasStepType(TutorialStepType.AddToVenuePartyList));
        var found = Find(partyId, wantsTutorialParty);
        return wantsTutorialParty && found is { IsTutorialParty: false } ? null : found;
    }

    public static bool HasSupply(PartyOrder[] orders, int supplyId) =>
        Array.Exists(orders, order => order.supplies.Contains(supplyId));

    /// <summary>Adds to the set.</summary>
    public static void GetPartyInstanceIdsWithCharacterAbility(
        Type abilityType, StaticConfig? config, HashSet<int>? ids)
    {
        if (config is null)
            return;
        ids?.UnionWith((Parties ?? [])
            .Where(party => PartyInstanceHasCharacterAbility(party, abilityType, config))
            .Select(party => party.InstanceId));
    }

    /// <summary>Members behind one whom the configuration does not know are not looked at.</summary>
    public static bool PartyInstanceHasCharacterAbility(PartyInstance party, Type abilityType, StaticConfig config) =>
        party.PartyData.members
            .Select(member => config.characters?.GetValueOrDefault(member.characterId))
            .TakeWhile(character => character is not null)
            .Any(character => Character.ContainsAbility(character!.abilities, abilityType));

    public static void GetUniqueCharacterIds(PartyInstance[]? parties, HashSet<int> ids)
    {
        ids.Clear();
        ids.UnionWith(UniqueCharacterIds(parties));
    }

    public static int CountUniqueCharacters(PartyInstance[]? parties) => UniqueCharacterIds(parties).Count();

    public static string FormatUniqueCharacterIds(PartyInstance[]? parties) =>
        DataUtils.ToString(UniqueCharacterIds(parties).Order().ToArray());

    private static IEnumerable<int> UniqueCharacterIds(PartyInstance[]? parties) => (parties ?? [])
        .SelectMany(party => party.PartyData.members, (_, member) => member.characterId)
        .Where(id => id > 0)
        .Distinct();

    /// <summary>The first of that id and sort; failing that, the last of that id.</summary>
    private static PartyInstance? Find(int partyId, bool isTutorialParty)
    {
        PartyInstance? ofOtherSort = null;
        foreach (var party in Parties ?? [])
        {
            if (party.PartyData.id != partyId)
                continue;
            if (party.IsTutorialParty == isTutorialParty)
                return party;
            ofOtherSort = party;
        }
        return ofOtherSort;
    }
}
