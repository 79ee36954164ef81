/*
 * Plays the animation that the content assigns to each outro state, on the first skeleton found
 * below the figure; the slides and state changes come from the base class.
 */
using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>Figure that reacts to the results of a level. The animation names are set in the content.</summary>
public sealed class LevelOutroCharacter : AOutroFigure
{
    /// <summary>Used in place of any other name that is empty.</summary>
    [Authored] internal string m_AnimNameIdle = "";

    [Authored] internal string m_AnimNameWaitForResults = "", m_AnimNameWaitForRewards = "", m_AnimNameShrug = "";
    [Authored] internal string m_AnimNameGot1Star = "", m_AnimNameGot2Stars = "", m_AnimNameGotAllStars = "";

    private SkeletonGraphic? m_Animation;

    /// <summary>
    /// States without a name of their own, such as None, and names left empty in the content both
    /// end at the idle animation.
    /// </summary>
    public string GetCinematicAnimNameForPimsyState(OutroPimsyState state) => state switch
    {
        OutroPimsyState.WaitForResults => m_AnimNameWaitForResults,
        OutroPimsyState.Shrugs => m_AnimNameShrug,
        OutroPimsyState.Got1Star => m_AnimNameGot1Star,
        OutroPimsyState.Got2Stars => m_AnimNameGot2Stars,
        OutroPimsyState.GotAllStars => m_AnimNameGotAllStars,
        OutroPimsyState.WaitForRewards => m_AnimNameWaitForRewards,
        _ => "",
    } is [_, ..] name ? name : m_AnimNameIdle;

    protected override void Created()
    {
        // Also finds a skeleton that is still inactive.
        m_Animation = SceneObject.FindBelow<SkeletonGraphic>(withInactive: true);
        Dress(m_Animation);
    }

    protected override void React(OutroPimsyState state, Action<string>? onDone)
    {
        // Depends on the order of the enum: the reactions must stay together, from Shrugs to
        // GotAllStars, or a new state between them counts as one.
        var isReaction = state is >= OutroPimsyState.Shrugs and <= OutroPimsyState.GotAllStars;
        SkeletonUtils.Play(m_Animation, GetCinematicAnimNameForPimsyState(state), !isReaction, onDone);
    }
}
