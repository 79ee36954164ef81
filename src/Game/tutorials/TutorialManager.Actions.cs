/*
 * Matches reported actions against the one the current step awaits. A match finishes that step.
 * While nothing is awaited but a tutorial is running or pending, actions are kept, so that a later
 * step can ask whether its action has already happened.
 */
namespace Marrowick.Game;

/// <remarks>Actions of the player or the game that a step may wait for.</remarks>
public sealed partial class TutorialManager
{
    /// <summary>Actions that happened before the step that waits for them.</summary>
    private readonly List<TutorialAction> m_PendingRetroactiveTutorialActions = [];

    private TutorialAction? m_TutorialAction;

    public static bool DoActionTypesAndParamsMatch(
        TutorialActionType typeA, string[]? paramsA, TutorialActionType typeB, string[]? paramsB, bool partial)
    {
        if (typeA != typeB)
            return false;
        // Extra given parameters are ignored, but not when none are wanted: ["a"] accepts ["a",
        // "b"], while [] accepts only []. Case is ignored, and partial also lets either string
        // contain the other.
        var (wanted, given) = (paramsA ?? [], paramsB ?? []);
        if (wanted.Length == 0)
            return given.Length == 0;
        return given.Length >= wanted.Length && wanted.Zip(given, IsMatch).All(static matches => matches);

        bool IsMatch(string a, string b) =>
            a.Equals(b, StringComparison.OrdinalIgnoreCase)
            || partial && (a.Contains(b, StringComparison.OrdinalIgnoreCase)
                || b.Contains(a, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// While an action is awaited, one that does not match is dropped, not kept for later.
    /// </summary>
    public void PerformTutorialAction(TutorialActionType actionType, params string[] actionParams)
    {
        if (m_TutorialAction is { } awaited)
        {
            if (awaited.stepComponent?.onFinished is { } finish
                && DoActionTypesAndParamsMatch(
                    awaited.actionType, awaited.actions, actionType, actionParams, awaited.partialParamMatchAllowed))
            {
                // Cleared before finishing, because the callback may set the next awaited action,
                // and SetCurrentTutorialAction does not replace an existing one.
                m_TutorialAction = null;
                ClearRetroactiveActions();
                finish();
            }
        }
        else if (InTutorialMode || InPendingTutorialMode)
        {
            m_PendingRetroactiveTutorialActions.Add(new TutorialAction(null, actionType, actionParams, false));
        }
    }

    /// <summary>Records an action unless a different one is expected.</summary>
    public void SetCurrentTutorialAction(
        ActionTutorialStepComponent step, TutorialActionType actionType, bool partialParamMatchAllowed,
        string[]? actionParams) =>
        m_TutorialAction ??= new TutorialAction(step, actionType, [.. actionParams ?? []], partialParamMatchAllowed);

    /// <summary>
    /// Kept actions are recorded without partial matching, so their parameters must equal the
    /// compared ones apart from case.
    /// </summary>
    public bool IsRetroactiveTutorialActionAvailable(TutorialActionType actionType, string[]? actionParams) =>
        m_PendingRetroactiveTutorialActions.Exists(kept => DoActionTypesAndParamsMatch(
            kept.actionType, kept.actions, actionType, actionParams, kept.partialParamMatchAllowed));

    public void ClearRetroactiveActions() => m_PendingRetroactiveTutorialActions.Clear();
}
