using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station where guests do something other than eat.</summary>
public sealed class ActivityStationComponent : Cloneable, IComponent
{
    /// <summary>0 to use the station's recipes.</summary>
    public int supplyIdToServe;

    public bool waitsToProcess;

    /// <summary>Overridden by the server's time unless that is 0.</summary>
    public float processingTime;

    public Animator? tapNotifier;
    public bool oneCustomerReservesAllTheSpace;
    public List<int> customerEntityIds = [];

    /// <summary>Parties that go there next, because their table was tapped while others were there.</summary>
    public List<int> nextCustomerEntityIds = [];
    public string notEnoughSpaceLocId = "";

    /// <summary>Shown on the guests' table while they are away.</summary>
    public SceneObject? customerStationAwaySign;

    public FlyToUIManager? flyToUI;
    public string customerInteractionSfx = "";
    public ActivityStationAnimator? activityAnimator;
}
