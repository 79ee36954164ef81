/*
 * Answers which animation a tapped character should play, by looking up the one its figure plays
 * now. Created flattens the authored pairs into a dictionary; without a SpineMapCharacter the
 * component destroys itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Defines how a character in town reacts to a tap, depending on the current animation.</summary>
public sealed class TapAnimation : Component
{
    [Authored] internal string defaultState = "";

    /// <summary>Each state occurs in one entry.</summary>
    [Authored] internal List<AnimationPair> animationMap = [];

    private Dictionary<string, string> m_AnimationDict = [];
    private SpineMapCharacter? m_Character;

    public string GetTapAnimation()
    {
        var figure = m_Character == null ? null : m_Character.SceneObject.FindBelow<SkeletonAnimation>();
        var current = figure == null ? null : figure.AnimationName;
        // A lookup with null would throw, hence the replacement. Animations without an entry give
        // defaultState.
        return m_AnimationDict.GetValueOrDefault(current ?? "", defaultState);
    }

    protected override void Created()
    {
        m_Character = GetComponent<SpineMapCharacter>();
        if (m_Character == null)
        {
            Destroy();
            return;
        }
        // States "idle" and "walk" mapped to "wave" become two entries, both giving "wave".
        // ToDictionary throws if a state occurs twice.
        m_AnimationDict = animationMap
            .SelectMany(static pair => pair.state.Select(state => (state, pair.mappedState)))
            .ToDictionary(static entry => entry.state, static entry => entry.mappedState);
    }

    public sealed class AnimationPair
    {
        public string[] state = [];
        public string mappedState = "";
    }
}
