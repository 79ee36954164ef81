/*
 * Builds extra parties from the step's parameters and leaves them in TutorialManager.
 * PrependAdditiveTutorialPartyToParty picks them up from there, so the step has to run before the
 * level's parties are merged.
 */
namespace Marrowick.Game;

/// <summary>Adds a party that comes before all others in the next level.</summary>
public sealed class AddToVenuePartyTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AddToVenuePartyTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AddToVenuePartyTutorialStepComponent step)
    {
        TutorialManager.Instance.AdditiveParties =
            CreateVenuePartyListTutorialStepSystem.MakeParties(step.jsonStepParams);
        Finish(entity, step);
    }

    /// <summary>Applied to the response that starts a level.</summary>
    public static void PrependAdditiveTutorialPartyToParty(ref PartyInstance[] parties)
    {
        if (TutorialManager.Instance.AdditiveParties is not { } first)
            return;
        // Each list is numbered on its own from 0. Two extra and three planned parties end up with
        // the spawn indices 0, 1, 0, 1, 2.
        foreach (var list in new[] { parties, first })
        {
            foreach (var (i, party) in list.Index())
                party.OverrideSpawnIndex = i;
        }
        parties = [.. first, .. parties];
        // Runs after the merge so that the ids cover the combined array.
        CustomerPartyUtils.SetInstanceIds(parties);
        TutorialState.SetStateVariableValue(TutorialState.ExtraCustomerCount, first.Length);
    }
}
