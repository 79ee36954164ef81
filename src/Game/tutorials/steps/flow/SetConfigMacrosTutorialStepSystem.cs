/*
 * Collects pairs of token and replacement from its own parameters and writes the replaced texts
 * back into the active tutorial's step configs. Apply runs before Finish, because Finish starts
 * the next step.
 */
namespace Marrowick.Game;

/// <summary>Replaces macros in the parameters of all other steps, so that one file serves several tutorials.</summary>
public sealed class SetConfigMacrosTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetConfigMacrosTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetConfigMacrosTutorialStepComponent step)
    {
        Apply(step.stepParams, TutorialManager.Instance.ActiveTutorial?.Data.tutorialStepConfigs ?? []);
        Finish(entity, step);
    }

    internal static void Apply(IReadOnlyDictionary<string, string>? stepParams, TutorialStepConfig[] steps)
    {
        // Macros apply one after another in this order, each to the result of the last: with "A,B"
        // followed by "B,C", the text "A" ends up as "C".
        var macros = new OrderedDictionary<string, string>();
        foreach (var (name, text) in stepParams ?? new Dictionary<string, string>())
        {
            // Accepts exactly one comma, so neither the token nor its replacement can contain one.
            if (name.StartsWith("macro", StringComparison.OrdinalIgnoreCase)
                && text.Split(',') is [var token, var replacement])
                macros[token] = replacement;
        }
        foreach (var config in steps)
        {
            // Keeps the tokens in macro steps from being replaced themselves.
            if (config.stepType == TutorialStepType.SetConfigMacros)
                continue;
            // The keys are copied first, so that the loop does not enumerate the dictionary it
            // writes to.
            foreach (var name in config.stepParams?.Keys.ToArray() ?? [])
                config.stepParams![name] = Replace(config.stepParams[name]);
            // Works on the raw text, so a replacement has to leave the JSON valid.
            if (config.JSONStepParamStr is { Length: > 0 } json)
                config.BuildJsonStepParams(Replace(json));
        }

        string Replace(string text) =>
            macros.Aggregate(text, static (replaced, macro) => replaced.Replace(macro.Key, macro.Value));
    }
}
