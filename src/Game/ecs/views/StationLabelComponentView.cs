/*
 * Copies the label's own fields into the component on setup, overwriting what was authored on the
 * component itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class StationLabelComponentView : AComponentView<StationLabelComponent>
{
    public SceneObject? textAnimationObject;
    public string[] numberAnimationIndex = [];

    protected override void Complete()
    {
        m_Component.textAnimationObject = textAnimationObject;
        m_Component.numberAnimationIndex = numberAnimationIndex;
    }
}
