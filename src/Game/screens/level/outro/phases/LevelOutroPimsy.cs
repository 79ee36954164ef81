/*
 * Plays the heroine's animation for each outro state, with names taken from a method of
 * LevelOutroController instead of authored fields.
 */
using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>Heroine, whose reactions always have the same animation names.</summary>
public sealed class LevelOutroPimsy : AOutroFigure
{
    [Authored] internal SceneObject m_Pimsy;

    private SkeletonGraphic? m_PimsyAnimation;

    protected override void Created()
    {
        m_PimsyAnimation = m_Pimsy.GetComponent<SkeletonGraphic>();
        Dress(m_PimsyAnimation);
    }

    /// <summary>
    /// The flag is true only for the two waiting states and Idle, so a new lasting state must be
    /// added here.
    /// </summary>
    protected override void React(OutroPimsyState state, Action<string>? onDone) => SkeletonUtils.Play(
        m_PimsyAnimation, GetCinematicPimsyAnimNameForPimsyState(state),
        state is OutroPimsyState.WaitForResults or OutroPimsyState.WaitForRewards or OutroPimsyState.Idle, onDone);
}
