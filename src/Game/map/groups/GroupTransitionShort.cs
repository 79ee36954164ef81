/*
 * Selects the new state, hides the others at once and adds a PunchScale to the objects that
 * PunchScaleRoot picks below it. Frame waits until those components are gone, then ends the
 * transition, which runs the stored callback.
 */
namespace Marrowick.Game;

/// <summary>Shows the new state at once with a punch animation.</summary>
public sealed class GroupTransitionShort : GroupTransition
{
    private const float kPunchStrength = 0.3f;

    private readonly List<PunchScale> m_Punches = [];
    private Action? m_OnComplete;

    public override void SelectState(string stateName, Action? onComplete, string changeSfx)
    {
        m_OnComplete = onComplete;
        GroupSelector.InstantSelectState(SceneObject, stateName, changeSfx, hideOthers: true);
        GroupSelector.PlayFXForState(SceneObject, stateName);
        var state = SceneObject.FindChild(stateName);
        // The list stays empty here, so the next Frame finds nothing to wait for and completes the
        // transition.
        if (state == null || !MayPunch)
            return;
        // Objects that already have a PunchScale are skipped, so the transition does not wait for
        // them.
        foreach (var root in PunchScaleRoot.GetPunchScaleRoots(state).Where(r => r.GetComponent<PunchScale>() == null))
        {
            var punch = root.AddComponent<PunchScale>();
            punch.SetPunchStrength(kPunchStrength);
            m_Punches.Add(punch);
        }
    }

    public override void EndNowAndDelete()
    {
        foreach (var punch in m_Punches.Where(static punch => punch != null))
            punch.EndNowAndDelete();
        DeleteThen(m_OnComplete);
    }

    protected override void Frame()
    {
        if (m_Punches.TrueForAll(static punch => punch == null))
            EndNowAndDelete();
    }
}
