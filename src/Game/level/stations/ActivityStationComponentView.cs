/*
 * Hides the component's away sign during setup, after the base class has run.
 */
namespace Marrowick.Game;

public sealed class ActivityStationComponentView : AComponentView<ActivityStationComponent>
{
    public override void Setup()
    {
        base.Setup();
        SceneNodeView.SetActive(m_Component.customerStationAwaySign, false);
    }
}
