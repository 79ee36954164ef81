namespace Marrowick.Game;

/// <summary>List of the parties that visit a level.</summary>
public static partial class CustomerPartyUtils
{
    /// <summary>List of the running tutorial, if it has one, otherwise the server's. Null outside a level.</summary>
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

    /// <summary>Returns an empty array when the response contains no parties.</summary>
    public static PartyInstance[] ParsePartiesAndCreateInstances(DictParser parser) =>
        CreatePartyInstances(parser.GetParsedObjects("parties", Party.Parse));

    public static PartyInstance[] CreatePartyInstances(Party[] parties)
    {
        PartyInstance[] instances = [.. parties.Select(party => new PartyInstance(party))];
        SetInstanceIds(instances);
        return instances;
    }

    /// <summary>Renumbers the parties. Call after changing the list.</summary>
    public static void SetInstanceIds(PartyInstance[]? instances)
    {
        for (var i = 0; i < (instances?.Length ?? 0); i++)
            instances![i].InstanceId = i;
    }

    /// <summary>Appends parties, repeating the source as often as necessary. The entries are not copied.</summary>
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

    /// <summary>Returns the index of the party with this spawn index.</summary>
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

    /// <summary>Returns the party. During a tutorial that adds parties, only those of the tutorial count.</summary>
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

    /// <summary>Adds matching ids to the set.</summary>
    public static void GetPartyInstanceIdsWithCharacterAbility(
        Type abilityType, StaticConfig? config, HashSet<int>? ids)
    {
        if (config is null)
            return;
        ids?.UnionWith((Parties ?? [])
            .Where(party => PartyInstanceHasCharacterAbility(party, abilityType, config))
            .Select(party => party.InstanceId));
    }

    /// <summary>Returns whether a member has the ability. Members after an unknown character are ignored.</summary>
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

    /// <summary>Returns the first party with the id and type, otherwise the last one with the id.</summary>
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
