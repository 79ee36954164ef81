/*
 * Turns the configurations in the step's JSON parameters into party instances and hands them to
 * TutorialManager. AddToVenuePartyTutorialStepSystem builds its extra parties with the same
 * MakeParties, so a change there affects both steps.
 */
namespace Marrowick.Game;

/// <summary>Replaces the parties that the server has planned for this level.</summary>
public sealed class CreateVenuePartyListTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<CreateVenuePartyListTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, CreateVenuePartyListTutorialStepComponent step)
    {
        TutorialManager.Instance.Parties = MakeParties(step.jsonStepParams);
        Finish(entity, step);
    }

    /// <summary>Returns the parties in file order.</summary>
    public static Party[] ParsePartyConfigs(Dictionary<string, object?>? jsonStepParams) =>
    [
        .. ((Dictionary<string, object?>)jsonStepParams!["parties"]!).Values.Select(static party =>
            Party.Parse(new DictParser((Dictionary<string, object?>)party!, typeof(Party)))),
    ];

    /// <summary>
    /// Needs a "parties" entry that is a dictionary of dictionaries, and throws without it. The
    /// keys of the outer dictionary are ignored. The tutorial mark is set here so that both callers
    /// get it.
    /// </summary>
    internal static PartyInstance[] MakeParties(Dictionary<string, object?>? jsonStepParams)
    {
        var parties = CustomerPartyUtils.CreatePartyInstances(ParsePartyConfigs(jsonStepParams));
        foreach (var party in parties)
            party.IsTutorialParty = true;
        return parties;
    }
}
