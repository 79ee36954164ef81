/*
 * Runs the intro and outro of the backdrop through an animator and hides the speakers' town
 * figures while it is fully shown. Begin records the direction and fires the trigger; the
 * animation clip then calls a finishing method, which records the resting state. Without that call
 * the transition would count as still running. The list of hidden characters is filled after the
 * intro and emptied when a transition begins or the object is destroyed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Background of a conversation: the darkened town and the speakers' slots.</summary>
public sealed class ConversationBG : Component
{
    [Authored] internal ConversationSpeakerSlot[] m_SpeakerSlots = [];
    [Authored] internal Animator m_Animator;

    /// <summary>Speakers in town, who would be seen beside their own large figures.</summary>
    private readonly List<MapCharacter> m_HiddenSpeakers = [];

    private Transition m_Transition;
    private TransitionState m_TransitionState;

    /// <summary>
    /// The names Intro and Outro double as animator trigger names, so renaming them would break the
    /// animation.
    /// </summary>
    public enum Transition
    {
        None = 0,
        Intro = 1,
        Outro = 2,
    }

    public enum TransitionState
    {
        NotShowing = 0,
        Transitioning = 1,
        Showing = 2,
    }

    public ConversationSpeakerSlot[] SpeakerSlots => m_SpeakerSlots;

    /// <returns>False when it is already shown.</returns>
    public bool BeginIntroTransition() =>
        CanBegin(Transition.Outro, TransitionState.NotShowing) && Begin(Transition.Intro);

    /// <returns>False when it is already hidden.</returns>
    public bool BeginOutroTransition() =>
        CanBegin(Transition.Intro, TransitionState.Showing) && Begin(Transition.Outro);

    /// <summary>Called by the animation clip.</summary>
    public void OnIntroTransitionFinished()
    {
        (m_Transition, m_TransitionState) = (Transition.None, TransitionState.Showing);
        HideSpeakersInTown();
    }

    /// <summary>Called by the animation clip.</summary>
    public void OnOutroTransitionFinished() =>
        (m_Transition, m_TransitionState) = (Transition.None, TransitionState.NotShowing);

    protected override void Destroyed() => ShowSpeakersInTown();

    private void HideSpeakersInTown()
    {
        var town = MapCharacterManager.Instance;
        if (town == null)
            return;
        // Characters that are already inactive are left out, so they are not touched when the
        // others are shown again.
        m_HiddenSpeakers.AddRange(town.GetActiveCharacters().Where(
            static character => character.isQuestCutsceneControlled && character.SceneObject.IsActive));
        m_HiddenSpeakers.ForEach(static character => character.BeginCutsceneHide());
    }

    private void ShowSpeakersInTown()
    {
        // A character may have been destroyed since it was hidden.
        foreach (var character in m_HiddenSpeakers.Where(static character => character != null))
            character.EndCutsceneHide();
        m_HiddenSpeakers.Clear();
    }

    /// <summary>
    /// A transition may start from its resting state or reverse the opposite one midway. During an
    /// intro, an outro is accepted but a second intro is refused, as the current transition is then
    /// neither Outro nor None.
    /// </summary>
    private bool CanBegin(Transition opposite, TransitionState from) =>
        m_Transition == opposite || m_Transition == Transition.None && m_TransitionState == from;

    private bool Begin(Transition transition)
    {
        (m_Transition, m_TransitionState) = (transition, TransitionState.Transitioning);
        ShowSpeakersInTown();
        m_Animator.SetTrigger(transition.ToString());
        return true;
    }
}
