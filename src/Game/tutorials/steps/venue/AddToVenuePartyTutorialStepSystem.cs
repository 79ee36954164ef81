namespace Marrowick.Game;

/// <summary>Who comes before all others in the next level that is started.</summary>
public sealed class AddToVenuePartyTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AddToVenuePartyTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AddToVenuePartyTutorialStepComponent step)
    {
        TutorialManager.Instance.AdditiveParties =
            CreateVenuePartyListTutorialStepSystem.MakeParties(step.jsonStepParams);
        Finish(entity, step);
    }

    /// <summary>For the answer that starts a level.</summary>
    public static void PrependAdditiveTutorialPartyToParty(ref PartyInstance[] parties)
    {
        if (TutorialManager.Instance.AdditiveParties is not { } first)
            return;
        foreach (var list in new[] { parties, first })
        {
            foreach (var (i, party) in list.Index())
                party.OverrideSpawnIndex = i;
        }
        parties = [.. first, .. parties];
        CustomerPartyUtils.SetInstanceIds(parties);
        TutorialState.SetStateVariableValue(TutorialState.ExtraCustomerCount, first.Length);
    }
}
