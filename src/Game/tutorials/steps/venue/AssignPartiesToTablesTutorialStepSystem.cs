/*
 * Copies seat assignments from the step's parameters into the dictionary obtained from
 * TutorialState, keyed by party number.
 */
namespace Marrowick.Game;

/// <summary>Seats parties directly at tables without queuing, such as "3,table_1".</summary>
public sealed class AssignPartiesToTablesTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AssignPartiesToTablesTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AssignPartiesToTablesTutorialStepComponent step)
    {
        var tables = TutorialState.GetStateVariableValue<Dictionary<int, string>>(TutorialState.AssignPartiesToTables);
        foreach (var (name, value) in step.stepParams ?? [])
        {
            // Only the prefix of the name counts, so one step can hold several assignments.
            // "3,table_1" stores "table_1" under 3, and a value without a comma is skipped.
            if (name.StartsWith("assign", StringComparison.OrdinalIgnoreCase) && value.Split(',') is [var party, var table, ..])
                tables[int.Parse(party)] = table;
        }
        Finish(entity, step);
    }
}
