using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A place where guests do something other than eat.</summary>
public sealed class ActivityStationComponent : Cloneable, IComponent
{
    /// <summary>With 0 the station's recipes decide.</summary>
    public int supplyIdToServe;

    public bool waitsToProcess;

    /// <summary>Yields to the server's time, if that is not 0.</summary>
    public float processingTime;

    public Animator? tapNotifier;
    public bool oneCustomerReservesAllTheSpace;
    public List<int> customerEntityIds = [];
    public string notEnoughSpaceLocId = "";

    /// <summary>Stands on their table meanwhile.</summary>
    public SceneObject? customerStationAwaySign;

    public FlyToUIManager? flyToUI;
    public string customerInteractionSfx = "";
    public ActivityStationAnimator? activityAnimator;
}
